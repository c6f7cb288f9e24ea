import { Signal1 } from "zsignal/Signal";
import { ScreenOrientation } from "zui/event/ScreenOrientation";

/** The window as the app sees it. Its sizes are announced once all views have taken theirs. */
export class Screen {
  static readonly primary = new Screen();
  static readonly resized = new Signal1<Screen>();
  static readonly reoriented = new Signal1<Screen>();

  width = 800;
  height = 600;
  orientation: ScreenOrientation = ScreenOrientation.Portrait;

  static resize(width: number, height: number): void {
    Screen.primary.width = width;
    Screen.primary.height = height;
    Screen.resized.dispatch(Screen.primary);
  }

  static reorient(orientation: ScreenOrientation): void {
    Screen.primary.orientation = orientation;
    Screen.reoriented.dispatch(Screen.primary);
  }

  static isLandscape(): boolean {
    const { orientation } = Screen.primary;
    return (
      orientation === ScreenOrientation.LandscapeLeft || orientation === ScreenOrientation.LandscapeRight
    );
  }
}
