import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { OfferDelivery, TOfferRights } from "store/api/item/offer/TOfferRights";
import { LoadItemDetail } from "store/api/item/ItemRequests";
import { TItem } from "store/api/item/TItem";
import { ResolveMedia, ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import { VantoriItems } from "vantori/api/item/VantoriItems";
import { expect, test } from "vitest";
import { type Client, settled } from "./openClient";
import { openPerson } from "./Person";

const load = (client: Client, id: string) => client.ask(LoadItemDetail, new TItem(null, id));

/** Asks for an item's stream by its best rights, or by the given ones. */
const streamOf = (item: TItem, rights = VantoriItems.getBestEntitledOffer(item)!) =>
  new ResolveMediaRequest(item, rights, OfferDelivery.Stream);

test("finds the files of a film, and for a trailer those of its own kind", async () => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("ada");
  const film = await load(client, "1001");
  await client.log();
  const stream = { height: 1080, deliveryType: { name: "Stream" }, languageCode: "en" };
  expect(await client.ask(ResolveMedia, streamOf(film))).toMatchObject([stream]);
  expect(await client.requests()).toMatchObject([
    {
      verb: "POST",
      path: "Items('1001')/GetPlaybackFiles",
      token: "UserAccount Catalog ada",
      options: { device: "mobile" },
      body: { FileType: "HD-1080", DeliveryType: "Stream", ScreenHeight: screen.height },
    },
  ]);

  const trailer = film.trailers!.first;
  expect(await client.ask(ResolveMedia, streamOf(trailer, TOfferRights.NULL))).toHaveLength(1);
  await client.log();
  const unknown = streamOf(new TItem(null, "1001"), TOfferRights.NULL);
  await expect(client.ask(ResolveMedia, unknown)).rejects.toMatchObject({ code: "8009" });
  expect(await client.log()).toEqual([]);
});

test.each([
  ["no rights", "3001"],
  ["no play left", "3004"],
])("a film that the service refuses is for sale again, if it isn't held any more: %s", async (_, code) => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("ada");
  const film = await load(client, "1013");
  const offers = () => film.session!.unentitledOffers.map(({ id }) => id);
  expect(offers()).toEqual([]);
  await client.set({ resource: "Items()/GetPlaybackFiles", status: 403, code });
  await client.set({ resource: "Entitlements", answer: "empty" });
  await expect(client.ask(ResolveMedia, streamOf(film))).rejects.toMatchObject({ code });
  await expect.poll(offers).not.toEqual([]);
});

test("a guarded film asks for the PIN before its files", async () => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("family");
  const film = await load(client, "1027");
  const resolveMedia = client.get(ResolveMedia);
  const prompt = client.get(GetProfileCredentials);
  await client.log();

  const refused = settled(resolveMedia.dispatch(streamOf(film)));
  await expect.poll(() => prompt.answers.size).toBe(1);
  prompt.cancel();
  await expect(refused).rejects.toThrow("cancelled");
  expect(await client.log()).toEqual([]);

  const files = settled(resolveMedia.dispatch(streamOf(film)));
  await person.type("1234");
  expect(await files).toHaveLength(1);
  expect(await client.log()).toEqual(["POST GetUserProfileToken", "POST Items('1027')/GetPlaybackFiles"]);
});
