import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { AccountAction } from "store/api/account/AccountAction";
import { TAction } from "store/api/TAction";
import { DrawerPanelSmall } from "store/app/drawer/small/DrawerPanelSmall";
import { NavigationView } from "store/app/drawer/small/NavigationView";
import { SearchResultView } from "store/app/drawer/small/SearchResultView";
import { SearchView } from "store/app/drawer/small/SearchView";
import { addKeylineHorizontal, addKeylineVertical } from "store/style/Rectangles";
import { setVisible } from "store/view/setVisible";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Signal0 } from "zsignal/Signal";
import { DataContainer } from "zui/core/DataContainer";
import { AssetDisplay } from "zui/display/AssetDisplay";

const BAR_HEIGHT = dp(45);
const LINE = 0x5f5f5f;

/** The menu, with buttons for the account below it. Search results take the menu's place. */
export class BrowsePanel extends DrawerPanelSmall {
  readonly signOut = new Signal0();
  /** When the panel was opened last; -1 before the first time. */
  lastOpened = -1;
  /** The term that the results belong to; null until a search has been answered. */
  foundTerm: string | null = "";
  readonly search = this.addComponent(new SearchView());
  readonly menu = this.addComponent(new NavigationView(), { left: 0, right: 0, top: BAR_HEIGHT });
  readonly results = this.addComponent(new SearchResultView(), {
    left: dp(16),
    right: dp(16),
    top: BAR_HEIGHT,
  });
  private readonly footer = this.addComponent(new DataContainer(), { left: 0, right: 0, bottom: 0 });
  private readonly spinner = new AssetDisplay("spinner-classic-black.png", "spin");

  constructor() {
    super();
    set<BrowsePanel>(this, { role: "navigation", ariaLabel: "Menu" });
    const { footer } = this;
    footer.height = BAR_HEIGHT;
    const half = this.width / 2;
    const account = footer.addComponent(footerButton("Account"), { width: half });
    account.data = TAction.as(AccountAction.ShowAccount);
    const signOut = footer.addComponent(footerButton("Sign Out"), { x: half, width: half });
    signOut.actioned.add(() => this.signOut.dispatch());
    addKeylineHorizontal(footer, LINE);
    set(addKeylineVertical(footer, LINE), { x: half, top: dp(8), bottom: dp(8) });
    this.addChildInfront(this.spinner);
    set(this.spinner, { centerX: 0.5, centerY: 0.5, visible: false });
    this.signedIn = this.showsResults = false;
    this.selectedComponent = this.menu; // the search field would open the keyboard
  }

  set signedIn(signedIn: boolean) {
    this.footer.visible = signedIn;
    this.menu.bottom = this.results.bottom = signedIn ? BAR_HEIGHT : 0;
  }

  /** Whether the results stand in the menu's place. */
  get showsResults(): boolean {
    return this.results.visible;
  }

  set showsResults(shows: boolean) {
    setVisible(this.results, shows);
    setVisible(this.menu, !shows);
  }

  set searching(searching: boolean) {
    this.spinner.visible = searching;
  }

  override transitionOutCompleted(): void {
    super.transitionOutCompleted();
    this.menu.collapseAll();
    this.selectedComponent = this.menu;
  }
}

function footerButton(title: string): TouchDataButton {
  const button = set(new TouchDataButton(), { height: BAR_HEIGHT });
  set(Texts.white(Texts.body(button.label)), { value: title, centerX: 0.5, centerY: 0.5 });
  return button;
}
