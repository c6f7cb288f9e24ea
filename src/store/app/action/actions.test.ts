import { AlertModel } from "app/alert/AlertModel";
import { VantoriAction } from "keltra/app/action/VantoriAction";
import { Context } from "keltra/zxol/Context";
import { AccountAction } from "store/api/account/AccountAction";
import { BookmarkItem } from "store/api/account/profile/ItemSessionRequests";
import { ProfileAction } from "store/api/account/profile/ProfileAction";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { History } from "store/api/app/history/History";
import { CoreAction } from "store/api/CoreAction";
import { ItemAction } from "store/api/item/ItemAction";
import { TOffer } from "store/api/item/offer/TOffer";
import { TCredit } from "store/api/item/TCredit";
import { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { TMovie } from "store/api/item/TMovie";
import { PageEntryType } from "store/api/page/PageEntryType";
import { StaticPaths } from "store/api/page/StaticPaths";
import { StoreAction } from "store/app/action/StoreAction";
import { entryViewOf } from "store/page/entryViews";
import { SearchAction } from "store/search/SearchAction";
import { ApplicationView } from "vantori/app/ApplicationView";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { enumeration, type EnumValue } from "zcore/Enum";
import type { Class } from "zcore/Type";
import { Console } from "zconsole/Console";

let context: Context;
const get = <T>(type: Class<T>) => context.injector.getInstance(type);
const opened: string[] = [];

beforeEach(() => {
  context = new Context(new ApplicationView());
  context.start();
  get(History).push("/");
  opened.splice(0);
  vi.spyOn(window, "open").mockImplementation((url) => {
    opened.push(String(url));
    return null;
  });
});

afterEach(() => vi.restoreAllMocks());

const link = (path: string) => ItemAction.SelectLink(TLink.forPath(path));
const credit = Object.assign(new TCredit(), { name: "Ana O’Brien" });

test.each<[string, EnumValue, string]>([
  ["a film", ItemAction.ShowDetail(new TMovie(null, "7")), "/movie/7"],
  ["no item", ItemAction.ShowDetail(TItem.NULL), "/"],
  ["a person", ItemAction.ShowCredit(credit), "/name/Ana_O%E2%80%99Brien"],
  [
    "an offer",
    ItemAction.ShowPurchaseOffers(new TMovie(null, "7"), new TOffer(null, "7-hd")),
    "/movie/7/checkout?offerId=7-hd",
  ],
  ["a link into the app", link("/movies"), "/movies"],
  ["a link out of the app", link("https://vantori.example/a"), "/ https://vantori.example/a"],
  ["a link with a scheme that isn't allowed", link("ftp://vantori.example/a"), "/"],
  ["a profile's page", AccountAction.ShowEditProfile("a b"), "/account/profiles/edit?id=a%20b"],
  ["the terms", StoreAction.OpenTermsAndConditions, "/ https://vantori.example/about/terms"],
  ["an unavailable feature", CoreAction.Unavailable, "/ Feature Unavailable"],
])("where the action for %s leads", (_, action, expected) => {
  get(StaticPaths).websiteUrl = "https://vantori.example";
  get(TriggerAction).dispatch(action);
  const alert = get(AlertModel).active?.title ?? [];
  expect([String(get(History).entry), opened, alert].flat().join(" ")).toBe(expected);
});

test("developers read the name of an action that nobody serves, and of a page entry without a view", () => {
  const told: unknown[] = [];
  const printer = { print: (_: unknown, values: readonly unknown[]) => void told.push(...values) };
  Console.addPrinter(printer);
  const { Gift } = enumeration({ Gift: null });
  for (const action of [
    Gift,
    VantoriAction.ShowRemindPin,
    CoreAction.Unavailable,
    SearchAction.ShowSearchBox,
  ])
    get(TriggerAction).dispatch(action);
  for (const type of [PageEntryType.Banner, PageEntryType.Unsupported("hologram")]) entryViewOf(type);
  Console.removePrinter(printer);
  expect(told).toEqual([
    ...["Gift", "ShowRemindPin", "ShowSearchBox"].map((name) => `No handler serves the action ${name}.`),
    "No view shows the page entry Unsupported(hologram).",
  ]);
});

test("a bookmark doesn't change again before the service has answered", () => {
  const asked: TItem[] = [];
  get(BookmarkItem).add((item) => asked.push(item));
  const session = { isBookmarkPending: false };
  const film = Object.assign(new TMovie(null, "7"), { session });
  const bookmark = () => get(TriggerAction).dispatch(ProfileAction.Bookmark(film as unknown as TItem));
  bookmark();
  session.isBookmarkPending = true;
  bookmark();
  expect(asked).toHaveLength(1);
});
