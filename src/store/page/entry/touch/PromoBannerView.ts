import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { TItem } from "store/api/item/TItem";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { dropSwipe } from "zui/behavior/followPress";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";
import { Image } from "zui/display/Image";
import { pictureStyle } from "zui/display/pictureStyle";
import { ScaleMode } from "zui/display/ScaleMode";
import { Text } from "zui/display/Text";

const HEIGHT = dp(forBuild({ phone: 107, tablet: 130 }));
const IMAGE_WIDTH = 8 * HEIGHT;
const ground = new Color(0xcccccc, 0.5);

/** The wide picture of an item, or its title where it has none. It leads to the item. */
export class PromoBannerView extends PageEntryViewBase {
  private readonly button = this.addComponent(new TouchDataButton(), { all: 0, clip: true });
  private readonly image = this.button.addChild(new Image(), {
    autoSize: false,
    scaleMode: ScaleMode.FILL,
    centerX: 0.5,
    width: IMAGE_WIDTH,
    height: HEIGHT,
  });
  private readonly label = this.button.addChild(Texts.black(Texts.h1(new Text())), {
    align: "center",
    centerX: 0.5,
    centerY: 0.5,
  });
  private title = "";

  constructor() {
    super();
    set<PromoBannerView>(this, { left: 0, right: 0, height: HEIGHT });
    this.image.element.style.border = "0 solid";
    this.button.touchEnded.add(dropSwipe);
    this.image.failed.add(() => this.showTitle(true));
    this.image.loaded.add(() => this.showTitle(false));
  }

  /** Shows the item. With null, the banner is empty, and a tap leads where the entry leads. */
  show(item: TItem | null): void {
    const { image } = this;
    const url = item
      ? ImageResolver.resolveImageUrl(item, [ImageType.HeroBanner7x1], IMAGE_WIDTH, HEIGHT)
      : "";
    const isMissing = item !== null && url === ImageResolver.defaultAssetUrl();
    this.leadTo(item ?? this.data);
    this.title = item?.title ?? "";
    this.showTitle(isMissing);
    image.load(isMissing ? null : url);
    // Where the page is wider than the picture, the colours of its edges run on.
    const edges = isMissing ? null : pictureStyle(url);
    image.element.style.borderImage = edges ? `${edges} 0 1 / 0 50vw / 0 50vw` : "";
  }

  override prepareForReuse(): void {
    super.prepareForReuse();
    this.show(null);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.width) this.label.width = Math.trunc(this.width * 0.9);
  }

  private showTitle(isShown: boolean): void {
    const { button, label } = this;
    button.fill = isShown ? ground : null;
    label.truncate(isShown ? this.title : "");
  }

  protected override updateData(entry: TPageEntry): void {
    this.leadTo(entry);
  }

  private leadTo(target: TItem | TPageEntry | null): void {
    this.button.data = target;
    this.button.ariaLabel = target?.title ?? null;
  }
}
