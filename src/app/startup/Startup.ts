/*
 * Pairs the inherited boolean signal with a second one for progress; clearing the listeners has to
 * reach both of them.
 */
import type { Progress, Progressable } from "app/mvc/Progressable";
import { ResponderSignal0 } from "app/mvc/ResponderSignal";
import { Signal1 } from "zsignal/Signal";

/** Starts the app, phase by phase. */
export class Startup extends ResponderSignal0<boolean> implements Progressable {
  readonly progressed = new Signal1<Progress>();

  override removeAll(): void {
    super.removeAll();
    this.progressed.removeAll();
  }
}
