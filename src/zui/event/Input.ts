import { Signal0, Signal1 } from "zsignal/Signal";
import type { Display } from "zui/display/Display";
import type { InputMode } from "zui/event/InputMode";

/** One press, from its start until it ends. */
export class Input {
  static mode: InputMode | null = null;
  static readonly modeChanged = new Signal0();

  readonly captured = new Signal1<this>();
  readonly updated = new Signal1<this>();
  readonly completed = new Signal1<this>();
  target: Display | null = null;
  isCaptured = false;

  static setMode(mode: InputMode): void {
    if (mode === Input.mode) return;
    Input.mode = mode;
    Input.modeChanged.dispatch();
  }

  /** Claims the input: all others that follow it let go. */
  capture(): void {
    if (this.isCaptured) return;
    this.isCaptured = true;
    this.captured.dispatch(this);
  }

  update(): void {
    this.updated.dispatch(this);
  }

  complete(): void {
    this.completed.dispatch(this);
    this.captured.removeAll();
    this.updated.removeAll();
    this.completed.removeAll();
  }
}
