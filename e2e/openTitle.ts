import type { Device } from "./journey";
import { staySignedIn } from "./staySignedIn";

/** Signs in, and opens the page of a title. */
export async function openTitle(device: Device, link: string, name = "ada") {
  const { page } = device;
  const desk = await device.ownWorld();
  await staySignedIn(page, desk, name);
  await device.start(link);
  const dialog = (name: string) => page.getByRole("dialog", { name, exact: true });
  return {
    page,
    desk,
    dialog,
    watch: (title: string | RegExp = /^Watch /) => page.getByRole("button", { name: title }).first(),
    player: {
      pause: page.getByRole("button", { name: "Pause" }),
      position: page.getByRole("slider", { name: "Position" }),
      close: page.locator("dialog").getByRole("button", { name: "Close" }), // the app's own dialogs are no <dialog>
    },
    preparing: dialog("Preparing playback..."),
    /** The titles of the films that were prepared, with the positions to start from. */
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
