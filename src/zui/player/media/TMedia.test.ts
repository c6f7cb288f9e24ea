import { expect, test } from "vitest";
import { set } from "zcore/set";
import { MediaEventType } from "zui/player/media/MediaEvent";
import { MediaFile } from "zui/player/media/MediaFile";
import { TMedia } from "zui/player/media/TMedia";
import { TNonLinear } from "zui/player/media/TNonLinear";
import { cloneMedia, registerEvent, retrieveEvents } from "zui/player/util/Medias";

const at = (startTime: number | null, id = String(startTime)) => set(new TMedia(null, id), { startTime });
const ids = ({ preRolls, midRolls, postRolls }: TMedia) =>
  [preRolls, midRolls, postRolls].map((rolls) => rolls.map(({ id }) => id).join(" "));

test("puts what plays around a film where its start says", () => {
  const film = new TMedia();
  for (const startTime of [30, null, 10, 20, -1, 0]) film.add(at(startTime));
  film.add(at(20, "last 20"));
  for (const startTime of [20, 0, -1]) film.prepend(at(startTime, `first ${startTime}`));
  expect(ids(film)).toEqual(["first 0 null 0", "10 first 20 20 last 20 30", "first -1 -1"]);
  film.insert(at(15, "head"), -5);
  film.insert(at(15, "tail"), 99);
  film.insert(at(0, "second"), 1);
  expect(ids(film)).toEqual(["first 0 second null 0", "head 10 first 20 20 last 20 30 tail", "first -1 -1"]);
});

test("a node has one parent, and leaves its old place though its start has changed", () => {
  const [film, other, ad] = [new TMedia(), new TMedia(), at(10)];
  film.add(ad);
  other.remove(ad);
  expect(ids(film)).toEqual(["", "10", ""]);
  ad.startTime = 0;
  film.add(ad);
  expect(ids(film)).toEqual(["10", "", ""]);
  other.add(ad);
  expect([ids(film), ids(other), ad.parent]).toEqual([["", "", ""], ["10", "", ""], other]);
});

test("the last file plays; with several files none can be changed", () => {
  const media = new TMedia();
  media.params.set("licence", "l");
  set(media, { url: "film", mimeType: "video/webm" });
  expect(media.files).toMatchObject([
    { url: "film", mimeType: "video/webm", params: new Map([["licence", "l"]]) },
  ]);
  media.files.push(new MediaFile("better"));
  expect(() => (media.url = "x")).toThrow("Cannot set default url because media has multiple files");
  expect(() => (media.mimeType = "x")).toThrow(
    "Cannot set default mimeType because media has multiple files",
  );
  expect([media.url, media.mimeType]).toEqual(["better", null]);
});

test.each([
  ["takes over", false],
  ["copies", true],
])("a copy %s what plays around it", (_, deep) => {
  const film = set(new TMedia("record", "film", "Film"), {
    startTime: 5,
    duration: 90,
    url: "film",
    required: true,
  });
  const message = set(new TNonLinear(null, "icon"), { rect: {} as never });
  film.nonLinearResources.set("icon", message);
  for (const startTime of [0, 10, -1]) film.add(at(startTime));
  const [first] = film.preRolls;
  const copy = cloneMedia(film, null, deep);
  expect(copy).toMatchObject({
    raw: "record",
    id: "film",
    title: "Film",
    startTime: 5,
    duration: 90,
    url: "film",
  });
  expect(copy.required).toBe(false);
  expect([ids(copy), ids(film)]).toEqual([["0", "10", "-1"], deep ? ["0", "10", "-1"] : ["", "", ""]]);
  expect([copy.file === film.file, copy.preRolls[0] === first]).toEqual([false, !deep]);
  const icon = copy.nonLinearResources.get("icon");
  expect([icon === message, icon?.rect]).toEqual([!deep, message.rect]);
});

test("finds what is registered for an event with a node and its parents", () => {
  const [film, ad] = [new TMedia(), new TMedia()];
  film.add(ad);
  registerEvent(film, MediaEventType.ProgressTime(5), "film");
  registerEvent(ad, MediaEventType.ProgressTime(5), "ad");
  registerEvent(ad, MediaEventType.ProgressTime(6), "later");
  expect(retrieveEvents(ad, MediaEventType.ProgressTime(5))).toEqual(["ad", "film"]);
});
