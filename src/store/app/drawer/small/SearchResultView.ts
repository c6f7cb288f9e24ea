import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { ItemAction } from "store/api/item/ItemAction";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import { TCredit } from "store/api/item/TCredit";
import type { TItem } from "store/api/item/TItem";
import { SearchTermType, type TSearchItem } from "store/api/search/SearchQuery";
import { TAction } from "store/api/TAction";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { NativeWebScrollCollection } from "store/view/layout/NativeWebScrollCollection";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { counted } from "zcore/util/Strings";
import type { List } from "zdata/List";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { ComponentFactory } from "zui/core/ComponentFactory";
import type { Changed } from "zui/core/Node";
import type { Display } from "zui/display/Display";
import { Image } from "zui/display/Image";
import { escapeMarkup } from "zui/display/markup";
import { ScaleMode } from "zui/display/ScaleMode";
import { Text } from "zui/display/Text";

const SPACE = dp(16);
const GREY = 0x9f9f9f;

/** What a search has found. The first result, most likely the one looked for, has a picture. */
export class SearchResultView extends NativeWebScrollCollection {
  declare data: List<TSearchItem> | null;
  /** Tells screen readers how many results there are. It shows only if there are none. */
  private readonly count = this.addChild(smallText(), { x: SPACE, y: SPACE, enabled: false, role: "status" });

  constructor() {
    super();
    this.factory = new ComponentFactory();
    this.factory.getComponentType = (item) =>
      item === this.childData!.get(0) ? FirstResultView : ResultRowView;
    this.dispatcher.add((_event, row) => {
      const action = actionFor(row.data as TSearchItem);
      if (action) row.bubble(action);
      return action !== null;
    }, ButtonEvent.BUTTON_ACTIONED);
  }

  /** @param complete false while the search still runs */
  show(results: List<TSearchItem>, complete: boolean): void {
    this.data = results;
    const { count } = this;
    const words = results.isEmpty() ? "No results found" : counted(results.length, "result");
    count.value = complete ? words : "";
    count.alpha = results.isEmpty() ? 1 : 0;
  }

  /** Shows the picture of the first result, whose item has been loaded. */
  showPicture(item: TItem): void {
    const first = this.getComponentAt(0);
    if (first instanceof FirstResultView) first.showPicture(item);
  }
}

class ResultRowView extends TouchDataButton {
  declare data: TSearchItem | null;

  constructor() {
    super();
    set<ResultRowView>(this, { left: 0, right: 0 });
    set(Texts.multilined(Texts.white(Texts.medium(this.label))), { left: 0, right: 0, top: SPACE });
  }

  protected override updateData(result: TSearchItem): void {
    const info = infoOf(result);
    const title = escapeMarkup(result.title);
    this.label.value = info ? `${title}<span style="color: #9f9f9f">${info}</span>` : title;
  }

  protected override childChange(child: Display, changed: Changed<Display>): void {
    super.childChange(child, changed);
    if (changed.height || changed.visible) this.adjustHeight();
  }

  protected adjustHeight(): void {
    this.height = this.label.height + SPACE;
  }
}

class FirstResultView extends ResultRowView {
  private readonly info = this.addChild(smallText(), { left: 0, color: GREY });
  private readonly image = this.addChild(new Image(), { y: SPACE, width: dp(60), visible: false });

  constructor() {
    super();
    set(this.image, { autoSize: false, scaleMode: ScaleMode.FILL });
  }

  showPicture(item: TItem): void {
    const { image, info, label } = this;
    const isPoster = ItemFormatter.getImageType(item) === ImageType.Poster2x3;
    const type = isPoster ? ImageType.Poster2x3 : ImageType.Tile16x9;
    image.height = dp(isPoster ? 90 : 34);
    image.url = ImageResolver.resolveImageUrl(item, [type], image.width, image.height);
    image.visible = true;
    label.left = info.left = image.width + SPACE;
  }

  protected override updateData(result: TSearchItem): void {
    this.label.value = escapeMarkup(result.title);
    this.info.value = infoOf(result, false);
  }

  protected override adjustHeight(): void {
    const { image, info, label } = this;
    info.y = label.y + label.height + dp(8);
    const texts = label.height + SPACE + (info.value ? info.height : 0);
    this.height = Math.max(texts, image.visible ? image.height : 0) + 2 * SPACE;
  }
}

function smallText(): Text {
  return Texts.white(Texts.medium(new Text()));
}

/** The year of a film, or the number of a show's episodes or of a person's items. */
function infoOf({ type, item, numResults }: TSearchItem, inLine = true): string {
  const year = Items.releaseYearOf(item);
  if (type === SearchTermType.Movie) return year && inLine ? ` (${year})` : year;
  const parts = partNames.get(type);
  if (!parts) return "";
  return `${inLine ? " | " : ""}${counted(numResults, parts)}`;
}

const partNames = new Map<SearchTermType, string>([
  [SearchTermType.Show, "Episode"],
  [SearchTermType.Credit, "Item"],
]);

function actionFor({ type, item, title }: TSearchItem): TAction | null {
  if (type === SearchTermType.Credit)
    return TAction.as(ItemAction.ShowCredit(new TCredit(null, title, title)));
  return item && TAction.as(ItemAction.ShowDetail(item));
}
