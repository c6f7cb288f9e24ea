import { dp } from "app/style/Styles";
import type { PagedCarousel } from "store/view/container/PagedCarousel";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";
import { Text } from "zui/display/Text";

const bold = forBuild({ phone: true, tablet: false });
const GAP = dp(20);

/** A part of an item's page that is one row, under its heading. */
export abstract class CarouselSection extends DataContainer {
  private readonly title = this.addChild(Texts.h3(new Text()), { bold, heading: 2 });

  constructor(
    title: string,
    protected readonly carousel: PagedCarousel,
  ) {
    super();
    this.addComponent(carousel, { left: 0, right: 0 });
    this.title.value = title;
    this.title.whenChanged(["height"], () => this.placeCarousel());
    this.placeCarousel();
  }

  private placeCarousel(): void {
    const { title, carousel } = this;
    carousel.y = title.lastHeight + GAP;
    this.height = carousel.y + carousel.height;
  }
}
