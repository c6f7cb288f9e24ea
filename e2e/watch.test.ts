import { expect } from "vitest";
import { type Device, journey } from "./journey";
import { staySignedIn } from "./staySignedIn";

const FILM = "Closed for November";
const EPISODE = "episode/20130101";

/** Whoever is signed in goes to the page of a title. */
async function openTitle(device: Device, link: string) {
  const { page } = device;
  const desk = await device.ownWorld();
  await staySignedIn(page, desk, "ada");
  await device.load();
  await device.launched();
  await device.openLink(link);
  const dialog = (name: string) => page.getByRole("dialog", { name, exact: true });
  return {
    page,
    desk,
    dialog,
    watch: (title: string | RegExp = /^Watch /) => page.getByRole("button", { name: title }).first(),
    player: {
      pause: page.getByRole("button", { name: "Pause" }),
      position: page.getByRole("slider", { name: "Position" }),
      close: page.getByRole("button", { name: "Close", exact: true }).last(),
    },
    preparing: dialog("Preparing playback..."),
    /** Titles and starts. */
    prepared: () =>
      page.evaluate(() =>
        window.deviceCalls.filter(({ action }) => action === "prepare").map(({ args }) => args.slice(0, 2)),
      ),
    saved: async () =>
      (await desk.requests())
        .filter(({ path }) => path.startsWith("ResumePoints"))
        .map(({ verb, body }) => [verb, body]),
  };
}

journey.for(["phone", "tablet"] as const)(
  "on a %s, a film plays from its page, and goes on from where it was left",
  async (kind, { open }) => {
    const { desk, watch, player, preparing, prepared, saved, dialog } = await openTitle(
      await open(kind),
      "movie/1003",
    );
    await desk.set({ resource: "SmilFile", delay: 500, times: 1 });
    await watch(`Watch ${FILM}`).tap();
    await preparing.waitFor();
    await player.pause.tap();
    expect(await preparing.count()).toBe(0);
    await player.position.fill("3605");
    await player.close.tap();
    await expect.poll(saved).toMatchObject([["POST", { Position: 3605 }]]);

    await watch().tap();
    await player.pause.tap();
    expect(await prepared()).toEqual([
      [FILM, 0],
      [FILM, 3605],
    ]);
    await player.position.fill((await player.position.getAttribute("max"))!);
    await dialog(FILM).waitFor({ state: "detached" });
    await expect.poll(saved).toMatchObject([["PUT", { Position: 0 }]]);
  },
);

journey.for(["phone", "tablet"] as const)(
  "on a %s, a title in several languages asks which, and the choice is no stop on the way back",
  async (kind, { open }) => {
    const device = await open(kind);
    const { page, desk, watch, player, prepared } = await openTitle(device, EPISODE);
    const choice = page.getByRole("heading", { name: /^Choose a\s+language option:$/ });
    const dubbed = page.getByRole("button", { name: "en - Dubbed" });
    await watch().tap();
    await choice.waitFor();
    await page.getByRole("button", { name: "ja - Original with subtitles" }).waitFor();
    await device.back();
    await choice.waitFor({ state: "hidden" });
    await watch().tap();
    await choice.waitFor();
    await device.openLink("movies");
    await choice.waitFor({ state: "hidden" });
    await device.back();
    await watch().waitFor();
    expect([await choice.count(), await prepared()]).toEqual([0, []]);

    await watch().tap();
    await desk.requests();
    await dubbed.tap();
    await player.pause.waitFor();
    expect(await dubbed.isVisible()).toBe(false);
    const playlist = (await desk.requests()).find(({ path }) => path === "SmilFile");
    expect(playlist?.options.fileId).toMatch(/-en'$/);
  },
);

journey(
  "Back ends the start of a film; what can't play says so once the player has gone",
  async ({ open }) => {
    const device = await open("phone");
    const { desk, watch, player, preparing, prepared, dialog } = await openTitle(device, "movie/1003");
    await desk.set({ resource: "SmilFile", delay: 1000, times: 1 });
    await watch().tap();
    await preparing.waitFor();
    await device.back();
    await preparing.waitFor({ state: "detached" });

    await device.openLink("movie/1001");
    await watch(/^Watch (?!Closed)/).tap();
    await player.pause.waitFor();
    expect(await prepared()).toMatchObject([[expect.not.stringMatching(FILM), 2710]]);
    await device.back();
    await player.pause.waitFor({ state: "detached" });

    await desk.set({ playback: "broken-film" });
    await watch(/^Watch (?!Closed)/).tap();
    await dialog("Error").getByText("Something went wrong. Please try again later.").waitFor();
    expect(await player.position.count()).toBe(0);
  },
);
