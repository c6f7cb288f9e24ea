import type { Platform } from "handset/api/Platform";

/** The picture that the phone shows until the app is there. */
export class SplashScreen {
  /** Hides the picture after the delay; a negative delay leaves it to the caller. */
  constructor(
    delay = 3000,
    private readonly platform: Pick<Platform, "navigator" | "setTimeout"> = window,
  ) {
    if (delay >= 0) platform.setTimeout(() => this.hide(), delay);
  }

  get splashScreen() {
    return this.platform.navigator.splashScreen;
  }

  hide(): void {
    this.splashScreen?.hide();
  }

  show(): void {
    this.splashScreen?.show();
  }
}
