import { dp } from "app/style/Styles";
import { TPage } from "store/api/page/TPage";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { hook } from "zui/core/observed";
import type { Reusable } from "zui/core/Reusable";
import { Text } from "zui/display/Text";

/** Names of special texts for empty pages, by the pages' ids. */
const emptyTexts: Partial<Record<string, string>> = forBuild({
  phone: { "mobile-simulcasts": "empty-simulcasts", "mobile-expiring-soon": "empty-expiring-soon" },
  tablet: { "tablet-simulcasts": "empty-simulcasts", "tablet-expiring-soon": "empty-expiring-soon" },
});
const { margin, style } = forBuild({
  phone: { margin: dp(10), style: Texts.medium },
  tablet: { margin: dp(27), style: Texts.h1 },
});

/** Base of the screens that show a page. Where there is nothing on it, they say so. */
export abstract class PageScreenViewBase extends DataScreenView implements Reusable {
  static {
    hook(this, "data", {
      before(view, page) {
        view.data?.entries.changed.remove(view.entriesChanged);
        page?.entries.changed.add(view.entriesChanged);
      },
      after: (view) => view.showPage(view.data ?? TPage.NULL),
    });
  }

  declare data: TPage | null;
  protected readonly message = this.addChild(Texts.multilined(style(Texts.primary2(new Text()))), {
    left: margin,
    right: margin,
    align: "center",
    visible: false,
  });

  constructor() {
    super();
    this.top = this.bottom = null; // as high as its content
    const { message } = this;
    message.role = "status";
    // The letters slant, since a slanted text would shift its lines against each other.
    Texts.skew(message, false).italic = true;
  }

  override prepareForReuse(): void {
    super.prepareForReuse();
    this.data = TPage.NULL;
  }

  /** Shows the page. Called again whenever the page gets or loses entries. */
  protected showPage(page: TPage): void {
    this.showMessage(page !== TPage.NULL && page.entries.isEmpty());
  }

  protected showMessage(visible: boolean): void {
    const { message, data } = this;
    message.visible = visible;
    message.value = visible ? LocaleStrings.get(emptyTexts[data?.id ?? ""] ?? "empty-single-category") : "";
  }

  /** The service may tell later that a list has nothing in it. */
  private readonly entriesChanged = () => this.showPage(this.data!);
}
