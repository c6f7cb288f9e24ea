import { Handset } from "handset/api/Handset";

/** How the phone may be held. */
export class ScreenOrientation {
  static lock(orientation: "portrait" | "landscape"): void {
    Handset.tell("ScreenOrientation", "lock", orientation);
  }
}
