import { Node, type Changed } from "zui/core/Node";
import type { Display } from "zui/display/Display";
import { Lib } from "zui/Lib";

/** A fill or a stroke. Any number of rectangles may share one; they follow its changes. */
export abstract class GraphicStyle extends Node {
  /** Whether the style has changed since it was made. */
  altered = false;

  abstract applyFill(display: Display): void;
  abstract applyStroke(display: Display): void;

  override change(changed: Changed<this>): void {
    super.change(changed);
    this.altered = true;
    Lib.stage?.styleChanged(this);
  }
}
