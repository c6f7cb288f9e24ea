import { kept, type ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { TPage } from "store/api/page/TPage";
import { ScrollKeeper } from "store/app/layer/ScrollKeeper";
import { CategoryTitleBar } from "store/category/single/CategoryTitleBar";
import { PageCategory } from "store/category/single/PageCategory";
import { PageScreenViewTouch } from "store/page/PageScreenViewTouch";
import { NativeWebScrollBehavior } from "store/view/behavior/NativeWebScrollBehavior";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";

const BAR_Y = dp(11);

interface ScreenState {
  /** How far the list was scrolled. */
  list: ViewState;
}

/** A category that scrolls below its title. */
export class SingleCategoryScreenViewTablet extends PageScreenViewTouch {
  override showFooter = false;
  /** Set by the mediator: lets the user choose among the categories of a page. */
  showMenu: ((siblings: TPage) => void) | null = null;
  readonly titleBar = this.addComponent(new CategoryTitleBar(), { y: BAR_Y });
  private readonly about = new PageCategory(() => this.update());
  private readonly list = this.addComponent(new DataContainer(), { left: 0, right: 0, bottom: 0 });
  private readonly scroll = new ScrollKeeper(this.list.components);

  constructor() {
    super();
    const { titleBar, list, rows } = this;
    this.all = 0;
    list.top = BAR_Y + titleBar.height;
    list.addComponent(rows);
    rows.layout.paddingTop = dp(20);
    new NativeWebScrollBehavior(list.components).scrollX = false;
    this.scroll.follow(rows, {});
    titleBar.menuButton.actioned.add(() => {
      const { parent } = this.about.page;
      if (parent) this.showMenu?.(parent);
    });
  }

  override prepareForReuse(): void {
    super.prepareForReuse();
    this.scroll.follow(this.rows, {});
  }

  override saveState(state: ViewState): void {
    super.saveState(state);
    this.scroll.save((kept<ScreenState>(state).list = {}));
  }

  override restoreState(state: ViewState): void {
    super.restoreState(state);
    this.scroll.follow(this.rows, kept<ScreenState>(state).list ?? {});
  }

  protected override showPage(page: TPage): void {
    super.showPage(page);
    this.about.page = page;
    this.update();
  }

  /** The layer gives the height. */
  protected override updateHeight(): void {}

  private update(): void {
    const { about, titleBar, rows } = this;
    const { title, count, page, isEmpty } = about;
    const siblings = page.parent?.entries.length ?? 0;
    set(titleBar, { title, count, hasMenu: siblings > 0, hasArrow: siblings > 1 });
    rows.visible = !isEmpty;
    this.showMessage(isEmpty && page !== TPage.NULL);
  }
}
