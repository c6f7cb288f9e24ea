import { AccountOverview } from "store/account/edit/AccountOverview";
import { TProfile } from "store/api/account/profile/TProfile";
import { TAccount } from "store/api/account/TAccount";
import { TAddress } from "store/api/account/TAddress";
import { TWallet } from "store/api/commerce/TWallet";
import { TClassification } from "store/api/item/TClassification";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

const address = set(new TAddress(), { addressLine2: "Flat <b>", country: { code: "AU", name: "" } });
const account = set(new TAccount(), { address });
const profile = set(new TProfile(), {
  firstName: "Pip",
  email: "pip@vantori.example",
  birthday: new Date("2015-09-30T00:00:00Z"),
  canPurchase: true,
  maxClassification: set(new TClassification(), { title: "PG" }),
});
const birthday = "Birthday: 30/9/2015";
const secrets = ["PIN:", "Edit"];

test.each([
  [
    "the primary profile",
    profile,
    true,
    ["Pip", "Edit", "Email: pip@vantori.example", birthday, "Address: Flat <b>", "Country: Australia"],
    ["Receive Marketing: No", "Password:", "Edit", ...secrets, "Reset"],
  ],
  [
    "another profile",
    profile,
    false,
    ["Pip", "Edit", birthday, "Rating Filter: Restricted to PG", ...secrets],
    ["Wallet credit:", "$6.50"],
  ],
  [
    "a profile that isn't known yet",
    null,
    false,
    ["Pending...", "Edit", "Email: Unknown", "Birthday: 00/00/0000", "Rating Filter: Not Applied"],
    secrets,
  ],
])("shows the details and secrets of %s", (_, shown, isPrimary, first, then) => {
  const overview = Lib.display.addChild(new AccountOverview());
  overview.show(profile, !isPrimary, account);
  overview.show(shown, isPrimary, account);
  overview.showWallet(set(new TWallet(), { credit: 6.5 }));
  Node.validator.validate();
  const texts = [...overview.element.querySelectorAll(".view-text:not([aria-hidden])")];
  expect(texts.map(({ textContent }) => textContent)).toEqual([...first, ...then]);
  Lib.display.removeChild(overview);
});
