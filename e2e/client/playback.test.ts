import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { TOfferRights } from "store/api/item/offer/TOfferRights";
import { LoadItemDetail } from "store/api/item/ItemRequests";
import { TItem } from "store/api/item/TItem";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import { VantoriItems } from "vantori/api/item/VantoriItems";
import { expect, test } from "vitest";
import type { Client } from "./openClient";
import { openPerson } from "./Person";

const load = (client: Client, id: string) => client.ask(LoadItemDetail, new TItem(null, id));

/** Asks for the files of an item, under the rights that the product plays it by, or under none. */
async function initialize(client: Client, item: TItem, rights = VantoriItems.getBestEntitledOffer(item)) {
  const model = client.get(PlaybackModel);
  await client.log();
  model.initialize(item, rights);
  await expect.poll(() => model.state.name).not.toBe("Initializing");
  return model;
}

test("finds the files of a film, and for a trailer those of its own kind", async () => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("ada");
  const film = await load(client, "1001");
  const model = await initialize(client, film);
  expect(model.mediaItems).toMatchObject([
    { height: 1080, deliveryType: { name: "Stream" }, languageCode: "en" },
  ]);
  expect(await client.requests()).toMatchObject([
    {
      verb: "POST",
      path: "Items('1001')/GetPlaybackFiles",
      token: "UserAccount Catalog ada",
      options: { device: "mobile" },
      body: { FileType: "HD-1080", ScreenHeight: screen.height },
    },
  ]);

  const trailer = film.trailers!.first;
  expect((await initialize(client, trailer, TOfferRights.NULL)).mediaItems).toHaveLength(1);
  expect((await initialize(client, new TItem(null, "1001"), TOfferRights.NULL)).state).toMatchObject({
    message: { code: "8009" },
  });
  expect(await client.log()).toEqual([]);

  await client.set({ playback: "no-file" });
  expect((await initialize(client, film)).state).toMatchObject({
    message: { message: "This title has no file available for playback." },
  });
});

test("a guarded film asks for the PIN before its files", async () => {
  const person = openPerson();
  const { client } = person;
  await person.signIn("family");
  const film = await load(client, "1027");
  const model = client.get(PlaybackModel);
  const prompt = client.get(GetProfileCredentials);
  await client.log();

  model.initialize(film, VantoriItems.getBestEntitledOffer(film));
  await expect.poll(() => prompt.answers.size).toBe(1);
  prompt.cancel();
  await expect.poll(() => model.state.name).toBe("Inactive");
  expect(await client.log()).toEqual([]);

  model.initialize(film, VantoriItems.getBestEntitledOffer(film));
  await person.type("1234");
  await expect.poll(() => model.state.name).toBe("Ready");
  expect(await client.log()).toEqual(["POST GetUserProfileToken", "POST Items('1027')/GetPlaybackFiles"]);
});
