import { dp } from "app/style/Styles";
import { ItemAction } from "store/api/item/ItemAction";
import type { TArticle } from "store/api/item/TArticle";
import { TLink } from "store/api/item/TLink";
import { TAction } from "store/api/TAction";
import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { failure, spinner } from "store/view/container/notices";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Display } from "zui/display/Display";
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
export class ArticlePageEntryView extends observed(PageEntryViewBase, {
  /** Set by the mediator: the article could not be loaded. */
  failed: false,
}) {
  private readonly body = Texts.primary2(Texts.body(new DocumentText()));
  private notice: Display | null = null;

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
    this.failed = false;
    this.body.value = article ? (article.body ?? "") : "The contents of this page could not be found.";
  }

  override prepareForReuse(): void {
    super.prepareForReuse();
    this.body.value = "";
    this.failed = false;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.failed && !changed.busy) return;
    if (this.notice) this.removeChild(this.notice);
    const notice = !this.failed ? null : this.busy ? spinner : failure;
    this.notice = notice && set(notice(this), { centerX: 0.5, centerY: 0.5 });
    if (this.notice) this.addChildInfront(this.notice);
    this.fitHeight();
  }

  private fitHeight(): void {
    this.height = this.notice ? NOTICE_HEIGHT : top + this.body.height;
  }

  private followLink(event: MouseEvent): void {
    const path = (event.target as Element).closest("a")?.getAttribute("href");
    if (!path) return;
    event.preventDefault();
    this.bubble(TAction.as(ItemAction.SelectLink(TLink.forPath(path))));
  }
}
