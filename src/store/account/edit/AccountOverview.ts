import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { EditButton, ResetButton } from "store/account/edit/common/AccountButtons";
import { AccountAction } from "store/api/account/AccountAction";
import type { TProfile } from "store/api/account/profile/TProfile";
import type { TAccount } from "store/api/account/TAccount";
import type { TAddress } from "store/api/account/TAddress";
import type { TWallet } from "store/api/commerce/TWallet";
import { Countries } from "store/api/util/Countries";
import { Currencies } from "store/api/util/Currencies";
import { Icon } from "store/style/Icon";
import { addKeylineHorizontal, outline } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { joinFilled } from "zcore/util/Strings";
import { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

const SPACE = dp(20);
const LINE = dp(30);
/** The height of a line with a button. */
const TALL_LINE = dp(46);

/** The active profile's details, with buttons to change them. No page shows it: the account's has an `AccountPanel`. */
export class AccountOverview extends DataContainer {
  private readonly credit = Texts.h4(new Text());

  constructor() {
    super();
    this.left = this.right = MARGIN;
    this.resizeY = true;
    set(this.layout, { enabled: true, spacing: SPACE, paddingBottom: SPACE });
  }

  /** @param profile null as long as it isn't known */
  show(profile: TProfile | null, isPrimary: boolean, account: TAccount | null): void {
    this.removeComponents();
    const details = this.addComponent(new Panel());
    const heading = details.addLine(profile?.fullName ?? "Pending...", TALL_LINE, Texts.h3);
    const edit = isPrimary
      ? AccountAction.ShowEditAccount
      : AccountAction.ShowEditProfile(profile?.id ?? null);
    heading.addComponent(new EditButton(edit), { right: 0, centerY: 0.5 });
    set(addKeylineHorizontal(heading), { top: null, bottom: 0 });
    details.addComponent(new DataComponent(), { height: dp(8) });
    for (const line of profile ? detailsOf(profile, isPrimary, account) : pending) details.addLine(line);

    const secrets = this.addComponent(new Panel());
    if (isPrimary) secrets.addSecret("Password", 8, AccountAction.ShowEditPassword);
    const pin = secrets.addSecret("PIN", 4, AccountAction.ShowChangePin);
    if (isPrimary)
      pin.addComponent(new ResetButton(AccountAction.ShowResetPin), { right: dp(70), centerY: 0.5 });

    if (isPrimary || !profile?.canPurchase) return;
    this.addComponent(new Panel())
      .addLine("Wallet credit:")
      .addChild(this.credit, { right: 0, centerY: 0.5 });
  }

  showWallet(wallet: TWallet | null): void {
    this.credit.value = Currencies.formatPrice(wallet?.credit ?? 0);
  }
}

/** A framed group of lines. */
class Panel extends DataContainer {
  constructor() {
    super();
    this.left = this.right = 0;
    this.resizeY = true;
    outline(this);
    set(this.layout, { enabled: true, paddingTop: dp(8), paddingBottom: dp(8) });
  }

  addLine(value: string, height = LINE, style = Texts.b1): DataContainer {
    const line = this.addComponent(new DataContainer(), { left: SPACE, right: SPACE, height });
    line
      .addChild(style(new Text()), { left: 0, right: height === LINE ? 0 : dp(70), centerY: 0.5 })
      .truncate(escapeMarkup(value));
    return line;
  }

  /** Shows dots, whatever the secret's length. */
  addSecret(name: string, dots: number, edit: AccountAction): DataContainer {
    const line = this.addLine(`${name}:`, TALL_LINE);
    const mask = line.addChild(Texts.icon(Texts.white(new Text())), { x: dp(95), centerY: 0.5, size: dp(8) });
    mask.value = Icon.ICON_CIRCLE.repeat(dots);
    mask.setAttribute("aria-hidden", "true");
    line.addComponent(new EditButton(edit), { right: 0, centerY: 0.5 });
    return line;
  }
}

const pending = ["Email: Unknown", "Birthday: 00/00/0000", "Rating Filter: Not Applied"];

/** The profile's details, a line each. An unknown value has no line. */
function detailsOf(profile: TProfile, isPrimary: boolean, account: TAccount | null): string[] {
  const { email, birthday, gender, marketing, maxClassification } = profile;
  const limit = maxClassification ? `Restricted to ${maxClassification.title}` : "Not Applied";
  return [
    ...(isPrimary ? labelled("Email", email) : []),
    ...labelled("Birthday", birthday && dayOf(birthday)),
    ...labelled("Gender", gender),
    ...(isPrimary && account?.address ? addressLines(account.address) : []),
    isPrimary ? `Receive Marketing: ${marketing ? "Yes" : "No"}` : `Rating Filter: ${limit}`,
  ];
}

function addressLines({ addressLine1, addressLine2, city, state, postcode, country }: TAddress): string[] {
  return [
    ...labelled("Address", joinFilled([addressLine1, addressLine2], ", ")),
    ...labelled("Suburb", city),
    ...labelled("State", state),
    ...labelled("Postcode", postcode),
    ...labelled("Country", Countries.nameOf(country.code)),
  ];
}

function labelled(label: string, value: string | null): string[] {
  return value ? [`${label}: ${value}`] : [];
}

/** Formats a birthday in UTC, so that it is the same day everywhere. */
function dayOf(date: Date): string {
  return `${date.getUTCDate()}/${date.getUTCMonth() + 1}/${date.getUTCFullYear()}`;
}
