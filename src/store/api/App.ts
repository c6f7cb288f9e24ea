import { Signal0 } from "zsignal/Signal";
import { Param } from "ztask/target/Param";

/** What the app is called, and whether it is under way. */
export const App = {
  /** Until then no page is shown, and a link that opened the app waits. */
  hasLaunched: false,
  /** Once, at the launch. */
  launched: new Signal0(),

  launch(): void {
    if (App.hasLaunched) return;
    App.hasLaunched = true;
    performance.mark("launch"); // for whoever measures how long it took
    App.launched.dispatch();
  },

  get title(): string {
    return Param.isAvailable ? Param.get("title") : "";
  },

  get version(): string {
    return Param.isAvailable ? Param.get("version") : "";
  },

  /** Stands before the names of the app's own files. */
  get baseUrl(): string {
    return Param.isAvailable ? Param.get("baseUrl") : "";
  },
};
