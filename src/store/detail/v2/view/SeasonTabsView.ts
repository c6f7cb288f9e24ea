import { kept, type ViewState } from "app/model/StateEntity";
import type { TItem } from "store/api/item/TItem";
import { TSeason } from "store/api/item/TSeason";
import type { SeriesPageState } from "store/detail/v2/common/SeriesPageState";
import { BRAND } from "store/style/Colors";
import { ButtonGroup } from "store/view/control/ButtonGroup";
import { ToggleDataButton } from "store/view/control/ToggleDataButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { ListKeysBehavior } from "zui/behavior/ListKeysBehavior";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";
import { Signal0 } from "zsignal/Signal";

const HEIGHT = 30;
const textStyle = forBuild({ phone: Texts.h4, tablet: Texts.h3 });

/** The tabs on a season's page: its episodes, and details about the season. */
export class SeasonTabsView extends DataContainer {
  declare data: TItem | null;
  /** Keeps which tab is open. To be set before the season. */
  state: ViewState = {};
  /** The user has tapped a tab. */
  readonly tapped = new Signal0();
  private readonly episodes = this.addComponent(new SeasonTabButton("Episodes"));
  private readonly season = this.addComponent(new SeasonTabButton("Season Details"));
  private readonly group = new ButtonGroup();
  private readonly divider = this.addChild(new Rectangle(), {
    width: 1,
    height: HEIGHT,
    fill: new Color(BRAND),
  });

  constructor() {
    super();
    const { episodes, season, group } = this;
    this.height = HEIGHT;
    this.components.role = "tablist";
    new ListKeysBehavior(this.components);
    for (const tab of [episodes, season]) {
      group.add(tab);
      tab.actioned.add(() => {
        kept<SeriesPageState>(this.state).seasonDetails = !this.episodesSelected;
        this.tapped.dispatch();
      });
    }
    group.requireSelection = true;
    group.selected = episodes;
    episodes.whenChanged(["width"], () => this.reposition());
  }

  get episodesSelected(): boolean {
    return this.group.selected === this.episodes;
  }

  protected override updateData(item: TItem): void {
    const { childItems } = item;
    this.group.selected = kept<SeriesPageState>(this.state).seasonDetails ? this.season : this.episodes;
    const known = item instanceof TSeason ? item.episodeCount : null;
    this.episodes.label.value = childItems ? `Episodes (${known || childItems.length})` : "Episodes";
  }

  private reposition(): void {
    this.divider.x = this.episodes.width + 10;
    this.season.x = this.divider.x + 16;
  }
}

class SeasonTabButton extends ToggleDataButton {
  constructor(title: string) {
    super();
    this.role = "tab";
    this.height = HEIGHT;
    const { label } = this;
    set(textStyle(label), { value: title, centerY: 0.5 });
    label.whenChanged(["width"], () => (this.width = label.width + 5));
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.checked) this.label.bold = this.checked === true;
  }

  protected override tellState(): void {
    this.setAttribute("aria-selected", String(this.checked));
  }
}
