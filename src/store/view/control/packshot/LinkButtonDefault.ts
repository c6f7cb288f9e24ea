import { dp } from "app/style/Styles";
import { LinkFormat, TLink } from "store/api/item/TLink";
import { ThemeDefault } from "store/style/ThemeDefault";
import { PackshotButtonBase } from "store/view/control/packshot/PackshotButtonBase";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import type { GraphicStyle } from "zui/display/GraphicStyle";
import { Text } from "zui/display/Text";

const { inset, titled } = forBuild({
  phone: { inset: dp(8), titled: Texts.tiny },
  tablet: { inset: 16, titled: Texts.h4 },
});
/** The height of a line divided by its text size. */
const LINE = 1.25;

const branded = new Map<LinkFormat, string>([
  [LinkFormat.Primary, "branded-packshot-a"],
  [LinkFormat.Secondary, "branded-packshot-b"],
  [LinkFormat.Tertiary, "branded-packshot-c"],
]);

/** The tile of a link: its picture, or its title in capitals on a ground that the link's format chooses. */
export class LinkButtonDefault extends PackshotButtonBase {
  private title: Text | null = null;

  constructor() {
    super();
    this.image.failed.add(() => this.showTitle(ThemeDefault.componentGradient));
  }

  protected override showItem(): void {
    const { data } = this;
    this.ariaLabel = data?.title ?? null; // the tile may show nothing but a picture
    const format = data instanceof TLink ? data.format : null;
    const part = format && branded.get(format);
    if (part) this.showBranded(part);
    else if (format === LinkFormat.ListTitle) this.showTitle(ThemeDefault.primaryGradient);
    else if (format) this.showPicture();
    else this.showTitle(ThemeDefault.componentGradient);
  }

  /** Shows the title alone, on the given ground. */
  protected showTitle(ground: GraphicStyle): void {
    this.clearAsset();
    this.fill = ground;
    this.setStyle("backgroundSize", null);
    this.writeTitle();
  }

  private showPicture(): void {
    this.clearAsset();
    if (this.title) this.title.visible = false;
    this.image.visible = true;
    super.showItem();
  }

  /** Shows one picture of the sheet, enlarged if the tile is larger. */
  private showBranded(part: string): void {
    this.setURI("theme.png", part, false);
    this.writeTitle();
    const { asset, assetPart, width, height } = this;
    if (!asset || !assetPart) return;
    const scale = Math.max(1, width / assetPart.width, height / assetPart.height);
    this.setStyle("backgroundSize", `${asset.width * scale}px ${asset.height * scale}px`);
    this.setStyle("backgroundPosition", `${-assetPart.x * scale}px ${-assetPart.y * scale}px`);
  }

  private writeTitle(): void {
    const { height } = this;
    this.image.visible = false;
    this.image.url = "";
    const title = (this.title ??= this.addChild(Texts.primary1(titled(new Text())), {
      left: inset,
      right: inset,
      bottom: inset,
    }));
    const lines = Math.floor((height - 2 * inset) / (title.size * LINE));
    title.visible = true;
    title.truncate(this.data?.title.toUpperCase() ?? "", Math.max(1, lines));
  }
}
