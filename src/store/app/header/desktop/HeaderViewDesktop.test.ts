import { AccountAction } from "store/api/account/AccountAction";
import { TProfile } from "store/api/account/profile/TProfile";
import { DrawerAction } from "store/app/header/common/DrawerAction";
import { HeaderViewDesktop } from "store/app/header/desktop/HeaderViewDesktop";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import type { EnumValue } from "zcore/Enum";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

test("the header has other buttons for guests than for users, and opens one drawer at a time", () => {
  const header = Lib.display.addChild(new HeaderViewDesktop());
  const wanted: EnumValue[] = [];
  header.actioned.add((action) => void wanted.push(action));
  const tap = (...names: string[]) => {
    Node.validator.validate();
    for (const name of names)
      [...header.element.querySelectorAll<HTMLElement>("[role=button]")]
        .find((button) => (button.ariaLabel ?? button.textContent).endsWith(name))!
        .click();
    return wanted.splice(0);
  };
  header.activeProfile = null;
  expect(tap("Browse", "Search", "Search", "Sign In")).toEqual([
    DrawerAction.Browse,
    DrawerAction.Search,
    DrawerAction.Hide,
    DrawerAction.Hide,
    AccountAction.ShowLogin,
  ]);
  header.activeProfile = set(new TProfile(null, "ada"), { firstName: "Ada", lastName: "Quill" });
  header.totalBookmarks = 120;
  expect(tap("Ada Quill", "Bookmarks")).toEqual([DrawerAction.Account, DrawerAction.Watchlist]);
  expect(header.element.textContent).toContain("99+");
  header.activeProfile = TProfile.PENDING;
  Node.validator.validate();
  expect(header.element.textContent).not.toContain("Ada");
  Lib.display.removeChild(header);
});
