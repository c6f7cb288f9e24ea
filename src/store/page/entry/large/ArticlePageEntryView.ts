import { dp } from "app/style/Styles";
import { ItemAction } from "store/api/item/ItemAction";
import type { TArticle } from "store/api/item/TArticle";
import { TLink } from "store/api/item/TLink";
import { TAction } from "store/api/TAction";
import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { parseDocument } from "zui/display/markup";
import { Text } from "zui/display/Text";

const { side, top } = forBuild({ phone: { side: dp(10), top: dp(10) }, tablet: { side: dp(50), top: 0 } });
/** The room for a spinner or the word that the article could not be loaded. */
const NOTICE_HEIGHT = dp(120);

/** Shows a document, and grows with its pictures. */
class DocumentText extends Text {
  constructor() {
    super();
    this.element.classList.add("document");
    const pictureEnded = () => this.queue();
    this.element.addEventListener("load", pictureEnded, true);
    this.element.addEventListener("error", pictureEnded, true);
  }

  /** Null, since the size depends on the page's style sheet, not just on the text's properties. */
  override get sizeKey(): null {
    return null;
  }

  protected override writeContent(): void {
    this.element.replaceChildren(parseDocument(this.value));
  }
}

/** An article of the editors. Its links work like those of tiles. */
export class ArticlePageEntryView extends PageEntryViewBase {
  private readonly body = Texts.primary2(Texts.body(new DocumentText()));

  constructor() {
    super();
    const { body } = this;
    this.left = this.right = 0;
    this.components.enabled = false; // there are none, and they would take the taps
    this.addChildInfront(Texts.multilined(body));
    set(body, { selectable: true, left: side, right: side, top });
    body.whenChanged(["height"], () => this.fitHeight());
    body.element.addEventListener("click", (event) => this.followLink(event));
  }

  /** Shows the article; null says that it could not be found. */
  show(article: TArticle | null): void {
    this.body.value = article ? (article.body ?? "") : "The contents of this page could not be found.";
  }

  override prepareForReuse(): void {
    super.prepareForReuse();
    this.body.value = "";
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.failed) this.fitHeight();
  }

  private fitHeight(): void {
    this.height = this.failed ? NOTICE_HEIGHT : top + this.body.height;
  }

  private followLink(event: MouseEvent): void {
    const path = (event.target as Element).closest("a")?.getAttribute("href");
    if (!path) return;
    event.preventDefault();
    this.bubble(TAction.as(ItemAction.SelectLink(TLink.forPath(path))));
  }
}
