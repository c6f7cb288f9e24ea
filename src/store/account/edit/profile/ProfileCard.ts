import { dp } from "app/style/Styles";
import { AddCreditButton, DeleteButton, EditButton } from "store/account/edit/common/AccountButtons";
import { AccountAction } from "store/api/account/AccountAction";
import type { TProfile } from "store/api/account/profile/TProfile";
import { TAction } from "store/api/TAction";
import { Currencies } from "store/api/util/Currencies";
import { BRAND } from "store/style/Colors";
import { Icon as Glyph } from "store/style/Icon";
import { addKeylineHorizontal, outline } from "store/style/Rectangles";
import { Icon } from "store/view/Icon";
import { Texts } from "vantori/style/Texts";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";
import { escapeMarkup } from "zui/display/markup";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const WALLET = dp(44);
const SPACE = dp(12);
const TEXT = dp(52);

/** One of the account's profiles: what it may watch, how it pays, and what its wallet holds. */
export class ProfileCard extends DataContainer {
  private readonly heading = this.addChild(Texts.h3(new Text()), {
    left: TEXT,
    y: SPACE,
    bold: true,
  });
  private readonly restriction = this.addChild(Texts.b1(new Text()), {
    left: TEXT,
    right: SPACE,
    y: dp(42),
  });
  private readonly purchasing = this.addChild(Texts.b1(new Text()), { left: TEXT, right: SPACE, y: dp(64) });
  private readonly editButton = this.addComponent(new EditButton(), { right: SPACE, y: SPACE });
  private readonly deleteButton = new DeleteButton();
  private readonly wallet = new DataContainer();
  private readonly addCredit = this.wallet.addComponent(new AddCreditButton(), { x: dp(76), centerY: 0.5 });
  private readonly credit = this.wallet.addChild(Texts.white(Texts.b1(new Text())), {
    right: SPACE,
    centerY: 0.5,
  });

  constructor(private readonly isPrimary: boolean) {
    super();
    this.left = this.right = 0;
    this.role = "group";
    outline(this);
    this.addChild(new Rectangle(), {
      x: SPACE,
      y: SPACE,
      width: dp(28),
      height: dp(28),
      fill: new Color(BRAND),
    });
    this.addChild(new Icon(Glyph.ICON_USER, dp(18)), { x: SPACE + dp(5), y: SPACE + dp(5) });

    const { wallet } = this;
    wallet.left = wallet.right = 0;
    wallet.y = this.header;
    wallet.height = WALLET;
    addKeylineHorizontal(wallet);
    wallet.addChild(Texts.white(Texts.b1(new Text())), { x: SPACE, centerY: 0.5 }).value = "Wallet";
    this.heading.right = dp(isPrimary ? 84 : 140); // clear of the buttons
    this.credit.bringToFront(); // read after what it is
    if (!isPrimary) this.addComponent(this.deleteButton, { right: SPACE + dp(64), y: SPACE });
  }

  /** @param knowsWallets whether the wallets have been loaded: a profile without one then has $0.00 */
  setProfile(profile: TProfile, knowsWallets: boolean): void {
    const { isPrimary, wallet } = this;
    const id = profile.id ?? "";
    this.ariaLabel = profile.firstName;
    this.heading.truncate(escapeMarkup(profile.firstName ?? ""));
    this.restriction.truncate(
      profile.maxClassification ? `Restricted to ${profile.maxClassification.title}` : "Unrestricted",
    );
    this.purchasing.truncate(isPrimary ? "" : purchasingOf(profile));
    this.editButton.data = TAction.as(
      isPrimary ? AccountAction.ShowEditAccount : AccountAction.ShowEditProfile(id),
    );
    this.deleteButton.data = profile;
    this.addCredit.data = TAction.as(AccountAction.ShowAddCredit(isPrimary ? "" : id));
    const credit = profile.wallet?.credit ?? (knowsWallets ? 0 : null);
    this.credit.value = credit === null ? "" : Currencies.formatPrice(credit);

    const paysAlone = isPrimary || (profile.canPurchase && !profile.useAccountPaymentMethods);
    if (!paysAlone) this.removeComponent(wallet);
    else if (wallet.container !== this) this.addComponent(wallet);
    this.height = this.header + (paysAlone ? WALLET : 0);
  }

  /** The height above the wallet. All but the primary profile have one more line, which tells how they pay. */
  private get header(): number {
    return dp(this.isPrimary ? 72 : 92);
  }
}

function purchasingOf({ canPurchase, useAccountPaymentMethods }: TProfile): string {
  if (!canPurchase) return "Purchasing disabled";
  return useAccountPaymentMethods ? "Purchase by account payments" : "Purchase by wallet";
}
