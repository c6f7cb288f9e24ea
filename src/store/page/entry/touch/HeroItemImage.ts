import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { PackshotImage, PRECEDENCE } from "store/view/control/packshot/PackshotImage";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { LoaderQueue } from "zloader/LoaderQueue";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Color } from "zui/display/Color";
import { Display } from "zui/display/Display";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const FOOT = forBuild({ phone: 0, tablet: dp(50) });
const NARROW = 950;
const black = new Color(0x000000);
/** Has the picture in view load before those beside it. */
const oneByOne = set(new LoaderQueue(), { maxLoading: 1, autoLoad: true, patience: PRECEDENCE });

/** The texts on a tablet's picture. */
class Titles extends Display {
  private readonly icon = this.addChild(new AssetDisplay("sprites.png", "action-circle-forward"), {
    centerX: 0.5,
  });
  private readonly title = this.addChild(Texts.white(Texts.heading(new Text())), { align: "center" });
  private readonly description = this.addChild(Texts.h3(new Text()), { align: "center" });

  constructor() {
    super();
    this.setStyle("textShadow", "2px 2px 3px #333333");
    for (const text of [this.title, this.description]) text.whenChanged(["height"], () => this.arrange());
  }

  show({ title, description }: TItem, cellWidth: number): void {
    this.width = this.title.width = this.description.width = Math.min(cellWidth - 280, 1024);
    this.title.size = cellWidth < NARROW ? 38 : 55;
    this.title.truncate(title, 3);
    this.description.truncate(description, 4);
    this.arrange();
  }

  private arrange(): void {
    const { icon, title, description } = this;
    title.y = icon.height + dp(10);
    description.y = title.y + title.height + dp(10);
    this.height = description.y + description.height;
  }
}

/** One of the pictures of a full-screen hero. */
export class HeroItemImage extends TouchDataButton {
  declare data: TItem | null;
  private readonly image = this.addChild(new PackshotImage(), { all: 0, loaderQueue: oneByOne });
  private readonly titles = forBuild({ phone: false, tablet: true }) ? new Titles() : null;

  constructor() {
    super();
    this.clip = true;
    this.fill = black;
    this.addChild(new AssetDisplay("hero-carousel-bg.png"), { left: 0, right: 0, bottom: FOOT });
    if (!this.titles) return;
    this.addChild(new Rectangle(), { left: 0, right: 0, bottom: 0, height: FOOT, fill: black });
    this.addChild(this.titles, { centerX: 0.5, bottom: dp(76) });
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { data, width, height, image, titles } = this;
    if (!(changed.data || changed.width || changed.height) || !data || width <= 0 || height <= 0) return;
    image.url = ImageResolver.resolveImageUrl(data, [ImageType.Wallpaper16x9], width, height);
    if (titles) titles.show(data, width);
    else this.ariaLabel = data.title;
  }
}
