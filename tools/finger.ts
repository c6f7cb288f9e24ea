import { cdp } from "vitest/browser";

type Point = readonly [x: number, y: number];

const browser = cdp() as unknown as { send(method: string, parameters: object): Promise<void> };

const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...points: Point[]) =>
  browser.send("Input.dispatchTouchEvent", { type, touchPoints: points.map(([x, y]) => ({ x, y })) });

/** For tests: drags a real finger, which the browser's own scrolling answers too, from place to place of the page. */
export async function swipe(from: Point, ...places: Point[]): Promise<void> {
  await touch("touchStart", from);
  let [x, y] = from;
  for (const [toX, toY] of places) {
    const steps = Math.max(1, Math.round(Math.hypot(toX - x, toY - y) / 8));
    for (let step = 1; step <= steps; step++) {
      await touch("touchMove", [x + ((toX - x) * step) / steps, y + ((toY - y) * step) / steps]);
      await new Promise(requestAnimationFrame);
    }
    [x, y] = [toX, toY];
  }
  await touch("touchEnd");
}
