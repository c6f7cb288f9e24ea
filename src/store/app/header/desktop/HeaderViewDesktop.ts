import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { AccountAction } from "store/api/account/AccountAction";
import { TProfile } from "store/api/account/profile/TProfile";
import { NavigationAction } from "store/api/app/NavigationAction";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { DrawerAction } from "store/app/header/common/DrawerAction";
import { barHeight } from "store/style/barHeight";
import { GROUND } from "store/style/Colors";
import { Icon } from "store/style/Icon";
import { ButtonGroup } from "store/view/control/ButtonGroup";
import { ToggleDataButton } from "store/view/control/ToggleDataButton";
import { Texts } from "vantori/style/Texts";
import type { EnumValue } from "zcore/Enum";
import { set } from "zcore/set";
import { Signal1 } from "zsignal/Signal";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";

const GLYPH = dp(forBuild({ phone: 18, tablet: 15 }));
const MARGIN = dp(10);
const MOST_COUNTED = 99;

/** The bar of a window with room for words: the store on its left, the visitor on its right. */
export class HeaderViewDesktop extends DataContainer {
  /** Dispatches the actions of the buttons, in their order. */
  readonly actioned = new Signal1<EnumValue>();
  private readonly drawers = new ButtonGroup();
  private readonly account = this.opens(DrawerAction.Account, "Account", Icon.ICON_USER);
  private readonly watchlist = this.opens(DrawerAction.Watchlist, "0", Icon.ICON_BOOKMARK);
  private readonly visitor = this.addComponent(line(dp(40)), { right: MARGIN });

  constructor() {
    super();
    set<HeaderViewDesktop>(this, { left: 0, right: 0, height: barHeight, fill: new Color(GROUND) });
    this.role = "banner";
    this.watchlist.ariaLabel = "Bookmarks";
    const store = this.addComponent(line(dp(40)), { x: MARGIN });
    store.addComponent(this.leads(NavigationAction.Home, "Home", Icon.ICON_HOME));
    store.addComponent(this.opens(DrawerAction.Browse, "Browse", Icon.ICON_MENU));
    store.addComponent(this.opens(DrawerAction.Search, "Search", Icon.ICON_SEARCH));
  }

  /** Shows the visitor's buttons; none while the profile is still loading. */
  set activeProfile(profile: TProfile | null) {
    const { visitor, account, watchlist } = this;
    visitor.removeComponents();
    if (profile === TProfile.PENDING) return;
    account.label.value = profile?.fullName ?? "";
    const buttons = profile
      ? [account, watchlist]
      : [
          this.leads(AccountAction.ShowLogin, LocaleStrings.get("header-view-login-button"), Icon.ICON_USER),
          this.leads(
            AccountAction.ShowSignup,
            LocaleStrings.get("header-view-register-button"),
            Icon.ICON_ADD_SIGN,
          ),
        ];
    for (const button of buttons) visitor.addComponent(button);
  }

  set totalBookmarks(count: number) {
    this.watchlist.label.value = count > MOST_COUNTED ? `${MOST_COUNTED}+` : String(count);
  }

  /** Releases the button of the drawer that has closed. */
  drawerClosing(): void {
    this.drawers.selected = null;
  }

  /** Creates a button that opens the drawer, and closes it with a second tap. */
  private opens(drawer: DrawerAction, name: string, glyph: string): ToggleDataButton {
    const button = worded(new ToggleDataButton(), name, glyph);
    this.drawers.add(button);
    button.actioned.add(() => this.actioned.dispatch(button.checked ? drawer : DrawerAction.Hide));
    return button;
  }

  /** Creates a button that closes the drawer and leads to another page. */
  private leads(action: EnumValue, name: string, glyph: string): TouchDataButton {
    const button = worded(new TouchDataButton(), name, glyph);
    button.actioned.add(() => {
      this.drawerClosing();
      this.actioned.dispatch(DrawerAction.Hide);
      this.actioned.dispatch(action);
    });
    return button;
  }
}

function line(spacingX: number): DataContainer {
  const container = set(new DataContainer(), { height: barHeight, resizeX: true });
  set(container.layout, { vertical: false, spacingX, enabled: true });
  return container;
}

/** Gives the button its glyph, with the word behind it. */
function worded<B extends TouchDataButton>(button: B, name: string, glyph: string): B {
  const { icon, label } = button;
  button.height = barHeight;
  set(icon, { type: glyph, size: GLYPH, color: 0xffffff, centerY: 0.5 });
  set(Texts.h4(label), { x: GLYPH + dp(6), centerY: 0.5 });
  label.whenChanged(["width"], () => (button.width = label.x + label.width));
  label.value = name;
  return button;
}
