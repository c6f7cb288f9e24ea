import { dp } from "app/style/Styles";
import { TPage } from "store/api/page/TPage";
import { PageCategory } from "store/category/single/PageCategory";
import { PageScreenViewBase } from "store/page/PageScreenViewBase";
import { SmallItemRowView } from "store/view/small/SmallItemRowView";
import { PackshotGridMobile } from "store/view/container/PackshotGridMobile";
import { Texts } from "vantori/style/Texts";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";
import { Node } from "zui/core/Node";
import { Text } from "zui/display/Text";

const MARGIN = dp(16);
/** Kept free for the count until it is known. */
const COUNT_HEIGHT = dp(22);

/** A category as a list, which grows with "Load More". */
export class SingleCategoryScreenViewMobile extends PageScreenViewBase {
  private readonly title = this.addChild(Texts.multilined(Texts.h1(new Text())), {
    left: MARGIN,
    right: MARGIN,
    y: MARGIN,
    align: "center",
    heading: 1,
  });
  private readonly count = this.addChild(Texts.b1(new Text()), { centerX: 0.5 });
  private readonly rows = this.involve(this.addComponent(new PackshotGridMobile(SmallItemRowView)));
  private readonly more = this.addComponent(new VantoriActionButton(), {
    left: MARGIN,
    right: MARGIN,
    height: 40,
    data: "Load More",
    visible: false,
  });
  private readonly about = new PageCategory(() => this.update());

  constructor() {
    super();
    const { title, count, rows, more } = this;
    for (const part of [title, count, rows]) part.whenChanged(["height"], () => this.arrange());
    rows.whenChanged(["hasMore", "busy"], () => this.updateMore());
    more.actioned.add(() => this.showMore());
  }

  protected override showPage(page: TPage): void {
    this.about.page = page;
    this.rows.data = this.about.category;
    this.update();
  }

  private update(): void {
    const { about, title, count, rows } = this;
    title.value = about.title;
    count.value = about.count;
    rows.visible = !about.isEmpty;
    this.showMessage(about.isEmpty && about.page !== TPage.NULL);
    this.updateMore();
  }

  /** Hides the button until the rows have come. Keyboards and screen readers go on from the first new row. */
  private showMore(): void {
    const { rows, more } = this;
    const first = rows.numComponents;
    rows.showMore();
    Node.validator.validate();
    rows.getComponentAt(first)?.element.focus({ preventScroll: true });
    more.visible = false;
    this.root?.displaced(rows); // quick taps are all meant for the button, not for the rows that come in its place
  }

  private updateMore(): void {
    const { more, rows } = this;
    more.visible = rows.hasMore && !rows.busy;
    this.arrange();
  }

  private arrange(): void {
    const { title, count, rows, more, message } = this;
    count.y = title.y + title.height + dp(5);
    rows.y = count.y + COUNT_HEIGHT + dp(10);
    message.y = Math.max(dp(100), rows.y);
    const end = message.visible ? message.y + message.height : rows.y + rows.height;
    more.y = end + MARGIN;
    this.height = more.y + (more.visible ? more.height + MARGIN : MARGIN);
  }
}
