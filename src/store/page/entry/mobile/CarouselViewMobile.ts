import { dp } from "app/style/Styles";
import { ImageType } from "store/api/util/ImageType";
import { CarouselEntryView } from "store/page/entry/CarouselEntryView";
import { EntryTitle } from "store/page/entry/EntryTitle";
import {
  rowShapes,
  SingleRowCarouselMobile,
  type RowShape,
} from "store/page/entry/mobile/SingleRowCarouselMobile";
import { ViewAllTitleButton } from "store/page/entry/ViewAllTitleButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Text } from "zui/display/Text";

const GAP = dp(15);
const MARGIN = dp(17);
const INSET = dp(9);

class BlockEntryTitle extends EntryTitle {
  private readonly label = Texts.heading(Texts.color1(Texts.medium(new Text())));

  constructor() {
    super(new ViewAllTitleButton("All"));
    const { label, viewAllButton } = this;
    set(viewAllButton, { right: MARGIN, centerY: 0.5 });
    this.addChild(label, { bold: true, left: INSET, centerY: 0.5, heading: 2 });
    viewAllButton.whenChanged(["width", "enabled"], () => {
      viewAllButton.visible = viewAllButton.enabled;
      label.right = viewAllButton.width + 2 * MARGIN;
    });
    this.height = label.size;
  }

  protected override showTitle(title: string): void {
    this.label.truncate(title);
  }
}

/** A row of a phone's page: so many tiles that they fill the width. */
class CarouselViewMobile extends CarouselEntryView {
  constructor(shape: RowShape) {
    super(new BlockEntryTitle(), new SingleRowCarouselMobile(shape));
    const { title, carousel } = this;
    const arrange = () => {
      carousel.top = title.height + GAP;
      this.height = carousel.top + carousel.height + GAP;
    };
    carousel.whenChanged(["height"], arrange);
    arrange();
  }
}

const { posters, tiles, blocks } = rowShapes;
const withBlock = { heroImageType: ImageType.Block4x3 };

const rowOf = (shape: RowShape) =>
  class extends CarouselViewMobile {
    constructor() {
      super(shape);
    }
  };

export class PosterCarouselViewMobile extends rowOf(posters) {}
export class PosterHeroBlockCarouselViewMobile extends rowOf({ ...posters, ...withBlock }) {}
export class TileCarouselViewMobile extends rowOf(tiles) {}
export class TileHeroBlockCarouselViewMobile extends rowOf({ ...tiles, ...withBlock }) {}
export class BlockCarouselViewMobile extends rowOf(blocks) {}
