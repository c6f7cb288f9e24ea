import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { AccountAction } from "store/api/account/AccountAction";
import { TAction } from "store/api/TAction";
import { DrawerPanelSmall } from "store/app/drawer/small/DrawerPanelSmall";
import { NavigationView } from "store/app/drawer/small/NavigationView";
import { addKeylineHorizontal, addKeylineVertical } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Signal0 } from "zsignal/Signal";
import { DataContainer } from "zui/core/DataContainer";

const BAR_HEIGHT = dp(45);
const LINE = 0x5f5f5f;

/** The menu, and below it what belongs to one's own account. */
export class BrowsePanel extends DrawerPanelSmall {
  readonly signOut = new Signal0();
  readonly menu = this.addComponent(new NavigationView(), { left: 0, right: 0, top: 0 });
  private readonly footer = this.addComponent(new DataContainer(), { left: 0, right: 0, bottom: 0 });

  constructor() {
    super();
    const { footer } = this;
    footer.height = BAR_HEIGHT;
    const half = this.width / 2;
    const account = footer.addComponent(footerButton("Account"), { width: half });
    account.data = TAction.as(AccountAction.ShowAccount);
    const signOut = footer.addComponent(footerButton("Sign Out"), { x: half, width: half });
    signOut.actioned.add(() => this.signOut.dispatch());
    addKeylineHorizontal(footer, LINE);
    set(addKeylineVertical(footer, LINE), { x: half, top: dp(8), bottom: dp(8) });
    this.signedIn = false;
  }

  set signedIn(signedIn: boolean) {
    this.footer.visible = signedIn;
    this.menu.bottom = signedIn ? BAR_HEIGHT : 0;
  }

  override transitionOutCompleted(): void {
    super.transitionOutCompleted();
    this.menu.collapseAll();
  }
}

function footerButton(title: string): TouchDataButton {
  const button = set(new TouchDataButton(), { height: BAR_HEIGHT });
  set(Texts.white(Texts.body(button.label)), { value: title, centerX: 0.5, centerY: 0.5 });
  return button;
}
