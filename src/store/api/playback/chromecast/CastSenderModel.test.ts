import type { CastMedia, CastSession } from "api/chromecast/CastLibrary";
import { ChromecastController, MediaState } from "api/chromecast/ChromecastController";
import { AccountModel } from "store/api/account/AccountModel";
import { TProfile } from "store/api/account/profile/TProfile";
import { History } from "store/api/app/history/History";
import { HistoryNative } from "store/api/app/history/HistoryNative";
import { DeviceModel } from "store/api/device/DeviceModel";
import { TOfferRights } from "store/api/item/offer/TOfferRights";
import { TItem } from "store/api/item/TItem";
import { Sitemap } from "store/api/page/Sitemap";
import { StaticPaths } from "store/api/page/StaticPaths";
import { TPageRef } from "store/api/page/TPageRef";
import { CastSenderModel } from "store/api/playback/chromecast/CastSenderModel";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";

/** A television in the place of the browser's library. */
function makeReceiver() {
  const calls: string[] = [];
  const updates: ((alive: boolean) => void)[] = [];
  let hear: (namespace: string, text: string) => void = () => undefined;
  let loaded: (media: CastMedia) => void;
  const media = {
    playerState: "PLAYING",
    media: { contentId: "old?x=1", duration: 60 },
    addUpdateListener: (listener: (alive: boolean) => void) => updates.push(listener),
    stop: () => calls.push("stop"),
    seek: (request: object) => calls.push(`seek ${JSON.stringify(request)}`),
  };
  const session = {
    status: "connected",
    receiver: { friendlyName: "Den", volume: null },
    media: [media as unknown as CastMedia],
    addUpdateListener: () => undefined,
    addMediaListener: () => undefined,
    addMessageListener: (_: string, listener: typeof hear) => (hear = listener),
    sendMessage: (_: string, { type }: { type: string }) => calls.push(type),
    loadMedia({ id }: { id: string }, done: typeof loaded) {
      calls.push(`load ${id}`);
      loaded = done;
    },
    leave: () => calls.push("leave"),
  };
  const cast = {
    SessionRequest: class {},
    ApiConfig: class {
      constructor(
        _: object,
        readonly found: (session: CastSession) => void,
      ) {}
    },
    media: {
      MediaInfo: class {
        constructor(readonly id: string) {}
      },
      LoadRequest: class {
        readonly id: string;
        constructor(info: { id: string }) {
          this.id = info.id;
        }
      },
      SeekRequest: class {},
    },
    initialize: ({ found }: { found: (session: CastSession) => void }, done: () => void) => {
      done();
      found(session as unknown as CastSession);
    },
  };
  const page = {
    navigator: { vendor: "Google Inc." },
    document: document.implementation.createHTMLDocument(),
    chrome: { cast },
  } as unknown as ConstructorParameters<typeof ChromecastController>[0] & {
    __onGCastApiAvailable(loaded: boolean): void;
  };
  const controller = new ChromecastController(page);
  controller.defaultMessageNamespace = "urn:x-cast:vantori";
  controller.addMessageListener();
  return {
    controller,
    connect: () => {
      controller.initialize("ABCD1234");
      page.__onGCastApiAvailable(true);
    },
    say: (message: object | string) =>
      hear("urn:x-cast:vantori", typeof message === "string" ? message : JSON.stringify(message)),
    ends() {
      media.playerState = "IDLE";
      for (const update of updates) update(true);
    },
    hasLoaded: () => loaded(media as unknown as CastMedia),
    /** The calls to the television since the last look. */
    told: () => calls.splice(0),
  };
}

test("another film waits until the television has ended the one it plays", () => {
  const receiver = makeReceiver();
  const { controller, told } = receiver;
  const injector = new Injector();
  injector.mapValue(Injector, injector);
  injector.mapValue(ChromecastController, controller);
  injector.mapSingletonOf(History, HistoryNative);
  for (const type of [AccountModel, DeviceModel, StaticPaths, Sitemap]) injector.mapSingleton<object>(type);
  const accountModel = injector.getInstance(AccountModel);
  const history = injector.getInstance(History);
  const sitemap = injector.getInstance(Sitemap);
  for (const path of ["/", "/watch/{id}"]) sitemap.add(set(new TPageRef(null, path), { path }));
  const model = injector.instantiate(CastSenderModel);
  accountModel.activeProfile = TProfile.PENDING;
  history.push("/watch/new");
  model.item = new TItem(null, "new");
  model.rights = TOfferRights.NULL;
  expect(told()).toEqual([]);

  receiver.connect();
  expect(told()).toEqual(["REQUEST_METADATA"]);
  accountModel.activeProfile = new TProfile(null, "1");
  receiver.say({ type: "METADATA", value: { item: { id: "old" } } });
  expect(told()).toEqual(["INIT_SESSION", "stop"]);
  receiver.ends();
  receiver.say("not for us");
  receiver.say({ type: "METADATA", value: null });
  expect(told()).toEqual(["REQUEST_METADATA", "CAST_VIDEO", "load new"]);

  history.push("/");
  expect([model.item, told()]).toEqual([null, []]);
  accountModel.activeProfile = null;
  expect(told()).toEqual(["leave"]);
});

test("a film that loads only after the session was left is ignored", () => {
  const { controller, connect, hasLoaded } = makeReceiver();
  connect();
  controller.loadMedia("new");
  controller.leaveSession();
  hasLoaded();
  expect(controller.mediaState).toBe(MediaState.Idle);
});

test("seeks in the film that the television plays", () => {
  const { controller, connect, told } = makeReceiver();
  controller.seekMedia(5, MediaState.Playing);
  connect();
  controller.loadMedia("old?x=2");
  controller.seekMedia(12.9, MediaState.Paused);
  controller.seekMedia(3, MediaState.Buffering);
  expect(told()).toEqual(['seek {"currentTime":12,"resumeState":"PAUSED"}', 'seek {"currentTime":3}']);
});
