import type { Platform } from "handset/api/Platform";

/** The picture that the phone shows until the app is there. */
export class SplashScreen {
  constructor(private readonly platform: Pick<Platform, "navigator" | "setTimeout"> = window) {}

  get splashScreen() {
    return this.platform.navigator.splashScreen;
  }

  hide(): void {
    this.splashScreen?.hide();
  }

  /** Hides the picture once the first views have had time to appear. */
  hideSoon(): void {
    this.platform.setTimeout(() => this.hide(), 3000);
  }

  show(): void {
    this.splashScreen?.show();
  }
}
