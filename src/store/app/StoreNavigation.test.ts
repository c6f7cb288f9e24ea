import { AccountModel } from "store/api/account/AccountModel";
import { TProfile } from "store/api/account/profile/TProfile";
import { NavigationModel } from "store/api/app/NavigationModel";
import { TLink } from "store/api/item/TLink";
import { Sitemap } from "store/api/page/Sitemap";
import { StoreNavigation } from "store/app/StoreNavigation";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { SelectableList } from "zdata/SelectableList";
import { Injector } from "zinject/Injector";

test("the menu leads to the profile's own page, and stays while the profile is being switched", () => {
  const injector = new Injector();
  injector.mapSingleton(AccountModel);
  injector.mapSingleton(NavigationModel);
  injector.mapSingleton(Sitemap);
  injector.mapSingleton(StoreNavigation);
  const menuOf = (title: string, path: string) => {
    const links = new SelectableList<TLink>();
    links.add(new TLink(null, path, title, null, path));
    return links;
  };
  const accountModel = injector.getInstance(AccountModel);
  set(injector.getInstance(NavigationModel), {
    account: menuOf("Account", "/account"),
    browse: menuOf("Movies", "/movies"),
  });
  const navigation = injector.getInstance(StoreNavigation);
  const rosa = set(new TProfile(null, "1"), { firstName: "Rosa" });
  const pip = set(new TProfile(null, "2"), { firstName: "Pip" });
  const menus = [null, TProfile.PENDING, rosa, TProfile.PENDING, pip, null].map((profile) => {
    accountModel.activeProfile = profile;
    return [...navigation.menuLinks].map(({ title }) => title).join();
  });
  expect(menus).toEqual(["Movies", "Movies", "Rosa,Movies", "Rosa,Movies", "Pip,Movies", "Movies"]);
});
