import type { TDataRequest } from "app/model/TDataRequest";
import { ServiceError } from "app/mvc/ServiceError";
import { AccountModel } from "store/api/account/AccountModel";
import { ProfileSession } from "store/api/account/profile/ProfileSession";
import { TProfile } from "store/api/account/profile/TProfile";
import { CategoryLoadQueue, type CategoryLoadQueueListener } from "store/api/category/CategoryLoadQueue";
import type { TCategory } from "store/api/category/TCategory";
import { TLink } from "store/api/item/TLink";
import { ImageResolver } from "store/api/util/ImageResolver";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { WatchlistPanelMediator } from "vantori/watchlist/common/WatchlistPanelMediator";
import { WatchlistPanelSmall } from "vantori/watchlist/small/WatchlistPanelSmall";
import { afterEach, expect, test, vi } from "vitest";
import { Injector } from "zinject/Injector";
import { Node } from "zui/core/Node";

afterEach(() => vi.restoreAllMocks());

test("a failure leaves the lists as they are, and another user finds them empty", () => {
  vi.spyOn(ImageResolver, "resolveImageUrl").mockReturnValue("");
  vi.spyOn(LocaleStrings, "get").mockImplementation((name) => name);
  const asked: [TDataRequest<TCategory>, CategoryLoadQueueListener][] = [];
  const session = { lastCleared: -1 };
  const injector = new Injector();
  injector.mapValue(AccountModel, { knownProfile: new TProfile(null, "ada") } as AccountModel);
  injector.mapValue(ProfileSession, session as ProfileSession);
  injector.mapValue(CategoryLoadQueue, {
    addFirst: (...ask: (typeof asked)[number]) => void asked.push(ask),
    remove: () => undefined,
  } as unknown as CategoryLoadQueue);
  const panel = new WatchlistPanelSmall();
  const open = (answer: (...ask: (typeof asked)[number]) => void) => {
    const mediator = injector.instantiate(WatchlistPanelMediator);
    mediator.setViewComponent(panel);
    mediator.onRegister();
    const atFirst = rows();
    for (const ask of asked.splice(0)) answer(...ask);
    const then = rows();
    mediator.onRemove();
    return [atFirst, then];
  };
  const rows = () => [panel.watched.numComponents, panel.bookmarks.numComponents];
  const complete = (request: TDataRequest<TCategory>, listener: CategoryLoadQueueListener) => {
    request.data!.items.add(TLink.forPath("/", "A title"));
    listener.categoryLoadCompleted(request.data!, request);
  };
  const fail = (request: TDataRequest<TCategory>, listener: CategoryLoadQueueListener) =>
    listener.categoryLoadFailed(new ServiceError(ServiceError.UNKNOWN, ""), request);

  expect(open(complete)).toEqual([
    [0, 0],
    [1, 1],
  ]);
  expect(open(fail)).toEqual([
    [1, 1],
    [1, 1],
  ]);
  session.lastCleared = performance.now();
  expect(open(fail)).toEqual([
    [0, 0],
    [0, 0],
  ]);
  Node.validator.validate();
  expect(panel.watched.element.textContent).toBe("load-player-source-error");
});
