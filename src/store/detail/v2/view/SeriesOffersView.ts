import { dp } from "app/style/Styles";
import { ItemAction } from "store/api/item/ItemAction";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { TAction } from "store/api/TAction";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { SeriesSelectInputSkin } from "store/detail/v2/view/SeriesSelectInputSkin";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { Screen } from "zui/event/Screen";
import { DataSelectInput } from "zui/input/DataSelectInput";

interface SeriesOption {
  readonly value: TItem;
  readonly label: string;
}

/** The selector's width on phones: the whole width, but limited on a turned phone. */
const widthIn = forBuild({
  phone: (width: number) => (Screen.primary.width > Screen.primary.height ? Math.min(width, dp(290)) : width),
  tablet: null,
});

/** Leads from season to season of a show, and to the show itself. */
export class SeriesOffersView extends DataContainer implements Hideable {
  declare data: TItem | null;
  private readonly selector = this.addComponent(new DataSelectInput(new SeriesSelectInputSkin()), {
    validationLabel: "Season",
  });

  constructor() {
    super();
    const { selector } = this;
    this.height = selector.height;
    selector.whenChanged(["data"], () => this.open(selector.data as SeriesOption | null));
  }

  /** Hides the selector for a season whose show is unknown. */
  willDisplayForItem(item: TItem): boolean {
    return showOf(item) !== null;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.width && widthIn) this.selector.width = widthIn(this.width);
  }

  protected override updateData(item: TItem): void {
    const { selector } = this;
    const show = showOf(item);
    if (!show) return;
    // The page may know its own season before the show's others.
    const seasons = show.childItems?.toArray() ?? (item === show ? [] : [item]);
    selector.options = [
      { value: show, label: "Overview" },
      ...seasons.map((season) => ({ value: season, label: season.shortTitle || season.title })),
    ];
    this.selectOwn(item);
  }

  private selectOwn(item: TItem | null): void {
    const options = this.selector.options as readonly SeriesOption[];
    this.selector.data = options.find(({ value }) => value === item) ?? null;
  }

  private open(option: SeriesOption | null): void {
    const { data } = this;
    if (!option || option.value === data) return;
    this.selectOwn(data); // the page still shows that item until the chosen one has come
    this.bubble(TAction.as(ItemAction.ShowDetail(option.value)));
  }
}

function showOf(item: TItem): TItem | null {
  const show = item.type === ItemType.Season ? item.parent : item;
  return Items.isNotNull(show) && show.type === ItemType.Show ? show : null;
}
