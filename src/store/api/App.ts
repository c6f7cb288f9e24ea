import { Signal0 } from "zsignal/Signal";
import { Param } from "ztask/target/Param";

/** The app's title and version, and whether it has launched. */
export const App = {
  /** Before the launch no page is shown, and a link that opened the app waits. */
  hasLaunched: false,
  launched: new Signal0(),

  launch(): void {
    if (App.hasLaunched) return;
    App.hasLaunched = true;
    performance.mark("launch"); // for measurements of the start
    App.launched.dispatch();
  },

  get title(): string {
    return Param.isAvailable ? Param.get("title") : "";
  },

  get version(): string {
    return Param.isAvailable ? Param.get("version") : "";
  },

  /** The prefix for the names of the app's own files. */
  get baseUrl(): string {
    return Param.isAvailable ? Param.get("baseUrl") : "";
  },
};
