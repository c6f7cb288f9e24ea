import { kept, type ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { ItemSummaryView } from "store/detail/overlay/common/ItemSummaryView";
import { ItemSummaryViewTablet } from "store/detail/overlay/common/ItemSummaryViewTablet";
import { MoreDataButton } from "vantori/view/control/MoreDataButton";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { ListKeysBehavior } from "zui/behavior/ListKeysBehavior";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataCollection } from "zui/core/DataCollection";
import { DataContainer } from "zui/core/DataContainer";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Text } from "zui/display/Text";

const { row, width, gap } = forBuild({
  phone: { row: ItemSummaryView, width: dp(280), gap: dp(16) },
  tablet: { row: ItemSummaryViewTablet, width: dp(340), gap: 30 },
});
const MORE_HEIGHT = dp(38);

interface ListState {
  openPages: number;
}

/** The children of an item, with a button that shows another page of them. */
export class ItemSummaryViewList extends DataContainer {
  declare data: TItem | null;
  /** Keeps how much of the list is open. To be set before the item. */
  state: ViewState = {};
  private readonly rows = this.addComponent(new DataCollection(), { left: 0, right: 0, resizeY: true });
  private readonly moreButton = this.addComponent(new MoreDataButton(), {
    width,
    height: MORE_HEIGHT,
    centerX: 0.5,
    visible: false,
  });
  private readonly spinner = this.addChild(new AssetDisplay("spinner.png", "spin"), {
    centerX: 0.5,
    visible: false,
    role: "progressbar",
    ariaLabel: "Loading",
  });
  private readonly message = this.addChild(Texts.h3(new Text()), {
    centerX: 0.5,
    centerY: 0.5,
    role: "status",
  });

  constructor(private readonly pageSize = 5) {
    super();
    const { rows, moreButton } = this;
    rows.scroller.enabled = false;
    rows.layout.spacingY = dp(10);
    rows.factory = new ComponentFactory(row);
    new ListKeysBehavior(rows.components);
    rows.whenChanged(["height"], () => this.fitHeight());
    moreButton.label.value = LocaleStrings.get("item-detail-load-more");
    moreButton.actioned.add(() => this.loadMore());
  }

  loadMore(): void {
    kept<ListState>(this.state).openPages = this.openPages + 1;
    this.showRows(this.data);
  }

  protected override updateData(item: TItem): void {
    this.showRows(item);
  }

  private get openPages(): number {
    return kept<ListState>(this.state).openPages ?? 1;
  }

  private showRows(item: TItem | null): void {
    const { rows, moreButton, spinner, message, pageSize, openPages } = this;
    const children = item?.childItems?.toArray() ?? [];
    const end = openPages * pageSize;
    // A single remaining row shows at once, since it isn't worth a tap.
    const shown = children.length <= end + 1 ? children : children.slice(0, end);
    rows.childData = shown;
    moreButton.visible = shown.length < children.length;
    spinner.visible = item !== null && !item.childItems;
    message.value = item?.childItems && children.length === 0 ? `No ${kindOf(item)}s Available.` : "";
    this.fitHeight();
  }

  private fitHeight(): void {
    const { rows, moreButton, spinner } = this;
    moreButton.y = rows.height + gap;
    if (rows.numComponents === 0) this.height = Math.max(MORE_HEIGHT, spinner.visible ? spinner.height : 0);
    else this.height = moreButton.visible ? moreButton.y + MORE_HEIGHT : rows.height;
  }
}

function kindOf({ type }: TItem): string {
  if (type === ItemType.Show) return "Season";
  return type === ItemType.Season ? "Episode" : "Item";
}
