import { AlertModel } from "app/alert/AlertModel";
import { NotificationModel } from "store/api/app/notification/NotificationModel";
import { SwapRegisteredDevice } from "store/api/device/DeviceRequests";
import type { DeviceRegistrationRules } from "store/api/device/DeviceRegistrationRules";
import { OfferDelivery, OfferOwnership, TOfferRights } from "store/api/item/offer/TOfferRights";
import { LoadItemDetail } from "store/api/item/ItemRequests";
import { TItem } from "store/api/item/TItem";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import {
  Heartbeat,
  HeartbeatRequest,
  MediaDownloadComplete,
  ResolveMedia,
  ResolveMediaRequest,
} from "store/api/playback/PlaybackRequests";
import { ResolveMediaCommand as ProductResolveMediaCommand } from "keltra/zxol/playback/ResolveMediaCommand";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import type { Registrations } from "zmvc/Registrations";
import { DeviceModel } from "zxol/device/DeviceModel";
import { AuthorizePlayback, AuthorizePlaybackCommand } from "zxol/playback/AuthorizePlaybackCommand";
import { HeartbeatCommand } from "zxol/playback/HeartbeatCommand";
import { LoadAuthorizedPlaybackFilesCommand } from "zxol/playback/LoadAuthorizedPlaybackFilesCommand";
import { LoadPrivatePlaybackFilesCommand } from "zxol/playback/LoadPrivatePlaybackFilesCommand";
import { MediaDownloadCompleteCommand } from "zxol/playback/MediaDownloadCompleteCommand";
import { LoadPrivatePlaybackFiles, VerifyPlaybackRules } from "zxol/playback/PlaybackFileRequests";
import {
  LoadPrivatePlaybackFilesZeroDollar,
  LoadPrivatePlaybackFilesZeroDollarCommand,
} from "zxol/playback/LoadPrivatePlaybackFilesZeroDollarCommand";
import { PlaybackSession } from "zxol/playback/PlaybackSession";
import { ResolveMediaCommand } from "zxol/playback/ResolveMediaCommand";
import { VerifyDeviceRulesCommand } from "zxol/playback/VerifyDeviceRulesCommand";
import { VerifyPlaybackRulesCommand } from "zxol/playback/VerifyPlaybackRulesCommand";
import { openPerson } from "./Person";

/** A store that counts what is played, and on which devices. */
const strict: Registrations = {
  singletons: [PlaybackSession],
  commands: [
    [AuthorizePlayback, AuthorizePlaybackCommand],
    [Heartbeat, HeartbeatCommand],
    [MediaDownloadComplete, MediaDownloadCompleteCommand],
    [LoadPrivatePlaybackFilesZeroDollar, LoadPrivatePlaybackFilesZeroDollarCommand],
    [LoadPrivatePlaybackFiles, LoadAuthorizedPlaybackFilesCommand, LoadPrivatePlaybackFilesCommand],
    [VerifyPlaybackRules, VerifyDeviceRulesCommand, VerifyPlaybackRulesCommand],
    [ResolveMedia, ResolveMediaCommand, ProductResolveMediaCommand],
  ],
};

async function openStrict(name = "ada") {
  const person = openPerson();
  const { client } = person;
  client.use(strict);
  await person.signIn(name);
  const load = async (id: string) => {
    const item = await client.ask(LoadItemDetail, new TItem(null, id));
    await client.log();
    return item;
  };
  return { client, person, load };
}

test("a film that the user has rented plays within a session, which is opened anew when it expires", async () => {
  const { client, load } = await openStrict();
  client.runOn("VN-0071");
  const film = await load("1028");
  const session = client.get(PlaybackSession);
  const beat = () => client.ask(Heartbeat, new HeartbeatRequest(film, 60));
  await beat();
  expect(await client.log()).toEqual([]);

  client.get(PlaybackModel).heartbeatFrequency = 30;
  const rental = film.session!.bestEntitlement!;
  const files = await client.ask(ResolveMedia, new ResolveMediaRequest(film, rental, OfferDelivery.Stream));
  expect(await client.log()).toEqual([
    "GET Devices",
    "POST Items('1028')/AuthorizePlayback",
    expect.any(String), // the rental has begun, and other devices may have moved the resume points
    expect.any(String),
    "POST Items('1028')/GetPlaybackFiles",
  ]);

  const { systemCheck } = session;
  await beat();
  expect(session.systemCheck).not.toBe(systemCheck);
  session.update("stale");
  await beat();
  expect([session.active, session.offerRights]).toEqual([true, rental]);
  expect((await client.log()).slice(0, 3)).toEqual([
    "POST Items('1028')/HeartbeatFunction",
    "POST Items('1028')/HeartbeatFunction",
    "POST Items('1028')/AuthorizePlayback",
  ]);

  await client.set({ resource: "Items()/HeartbeatFunction", status: 500, code: "9" });
  await expect(beat()).rejects.toMatchObject({ code: "9" });
  expect(session.active).toBe(false);

  await client.ask(MediaDownloadComplete, film, files[0]!);
  expect(await client.log()).toContain("POST Items('1028')/DownloadCompleted");
});

test.each<[string, string, Partial<DeviceRegistrationRules>, string]>([
  ["a registered device", "VN-0071", {}, "plays"],
  ["a new device", "VN-9", { maxRegisteredDevices: 3 }, "is one of 3 of 3, plays"],
  ["a new device among any number", "VN-9", {}, "is one of 3, plays"],
  [
    "a new device beside too many",
    "VN-9",
    { maxRegisteredDevices: 2 },
    "takes another's place, is one of 2 of 2, plays",
  ],
  [
    "a device that nobody may swap",
    "VN-9",
    { maxRegisteredDevices: 2, maxDeregistrationsPerPeriod: 0 },
    "Unable to De-Register Device",
  ],
  ["a new device too soon", "VN-9", { maxRegistrationsPerPeriod: 0 }, "Unable to Register Device"],
  ["a device that doesn't tell", "", {}, "Device Not Recognised"],
])("%s", async (_, serialNumber, limits, expected) => {
  const { client, load } = await openStrict();
  const film = await load("1001");
  const devices = client.get(DeviceModel);
  devices.deviceType = "mobile";
  const none = { maxRegisteredDevices: -1, maxRegistrationsPerPeriod: -1, maxDeregistrationsPerPeriod: -1 };
  set(devices.rules, { enabled: true, ...none, ...limits });
  if (serialNumber) client.runOn(serialNumber);
  const swap = client.get(SwapRegisteredDevice);
  swap.add(() => queueMicrotask(() => swap.complete(devices.registeredDevices[0]!)));

  const done = await client.ask(VerifyPlaybackRules, film).then(
    () => ["plays"],
    () => [client.get(AlertModel).active?.title],
  );
  const log = (await client.log()).join();
  const { subline = "" } = client.get(NotificationModel).active ?? {};
  const [, count] = /^(.+) devices registered/.exec(subline ?? "") ?? [];
  const steps = [
    log.includes("UnregisterDevice") ? ["takes another's place"] : [],
    count ? [`is one of ${count}`] : [],
    done,
  ];
  expect(steps.flat().join(", ")).toBe(expected);
});

test("an offer that costs nothing is taken and plays; one with a price isn't", async () => {
  const { client, person, load } = await openStrict("family");
  client.get(DeviceModel).rules.enabled = false;
  const film = await load("1019");
  const offer = film.offers!.find(({ ownership }) => ownership === OfferOwnership.Buy)!;
  const take = () => client.ask(LoadPrivatePlaybackFilesZeroDollar, film, offer);
  const shown = () => client.get(AlertModel).stack.size;
  await expect(take()).rejects.toMatchObject({ code: "IGNORE" });
  expect([shown(), await client.log()]).toEqual([1, ["GET Items('1019')"]]);

  await client.set({ price: 0 });
  offer.price = 0;
  const files = take();
  await person.type("1234");
  expect(await files).toMatchObject([{ deliveryType: { name: "Stream" } }]);
  const posts = (await client.requests()).filter(({ path }) => path.startsWith("Items('1019')/"));
  expect(posts).toMatchObject([
    { path: "Items('1019')/Checkout", body: { OfferId: offer.id } },
    { path: "Items('1019')/GetPlaybackFiles", body: { FileType: "SD" } },
  ]);
});

test("a film doesn't play by rights that the user doesn't hold", async () => {
  const { client, load } = await openStrict();
  const film = await load("1001");
  const offered = set(new TOfferRights({}), { ownership: OfferOwnership.Buy });
  const request = new ResolveMediaRequest(film, offered, OfferDelivery.Stream);
  await expect(client.ask(ResolveMedia, request)).rejects.toMatchObject({ code: "3001" });
  expect(await client.log()).toEqual([]);
});
