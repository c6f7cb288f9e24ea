import { AccountModel } from "store/api/account/AccountModel";
import { Logout } from "store/api/account/AccountRequests";
import { ItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { ProfileSession, ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import { TProfile } from "store/api/account/profile/TProfile";
import { History } from "store/api/app/history/History";
import { HistoryNative } from "store/api/app/history/HistoryNative";
import { NavigationModel } from "store/api/app/NavigationModel";
import { LoadItemSummary } from "store/api/item/ItemRequests";
import { TLink } from "store/api/item/TLink";
import { Sitemap } from "store/api/page/Sitemap";
import { Search } from "store/api/search/SearchQuery";
import { BrowsePanel } from "store/app/drawer/small/BrowsePanel";
import { BrowsePanelMediator } from "store/app/drawer/small/BrowsePanelMediator";
import { StoreNavigation } from "store/app/StoreNavigation";
import { expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";
import { ArrayList } from "zdata/ArrayList";
import { SelectableList } from "zdata/SelectableList";
import { Injector } from "zinject/Injector";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

test("the open menu goes on marking the user's page when the profile becomes known", () => {
  const injector = new Injector();
  for (const type of [AccountModel, NavigationModel, Sitemap, StoreNavigation, Logout, LoadItemSummary])
    injector.mapSingleton<object>(type);
  for (const type of [ItemSessionModel, ProfileSession, ProfileSessionCleared, Search])
    injector.mapSingleton<object>(type);
  injector.mapSingletonOf(History, HistoryNative);
  injector.getInstance(History).push("/movies");
  const menuOf = (path: string) => new SelectableList(new ArrayList([TLink.forPath(path, path)]));
  set(injector.getInstance(NavigationModel), { account: menuOf("/account"), browse: menuOf("/movies") });

  const panel = Lib.display.addChild(new BrowsePanel());
  onTestFinished(() => void Lib.display.removeChild(panel));
  const mediator = injector.instantiate(BrowsePanelMediator);
  mediator.setViewComponent(panel);
  mediator.onRegister();
  const marked = () => {
    Node.validator.validate();
    return panel.element.querySelector("[aria-current=page]")?.textContent;
  };
  expect(marked()).toContain("/movies");
  injector.getInstance(AccountModel).activeProfile = set(new TProfile(null, "ada"), { firstName: "Ada" });
  expect(marked()).toContain("/movies");
});
