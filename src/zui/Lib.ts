import type { DisplayRoot } from "zui/display/DisplayRoot";
import { FrameSignal } from "zui/FrameSignal";

/** The stage and the signals of its frame loop. */
export const Lib = {
  /** First in every frame: animations, and answers that waited for the next frame. */
  frameEntered: new FrameSignal(),
  /** Second in every frame: the validation pass writes what has changed. */
  frameRendered: new FrameSignal(),
  /** At the start of a frame in which the pointer has moved. */
  mouseMoved: new FrameSignal(),

  /** Whether a frame is being made. Changes made outside of one, say by a tap, show in the next. */
  inFrame: false,

  /** How long the frame before took, in sixtieths of a second: what moves by steps multiplies them by this. */
  elapsed: 1,

  /** Makes the stage. `DisplayRoot` sets it when it loads: it needs the signals above, so they can't import it. */
  createStage: null as (() => DisplayRoot) | null,
  stage: null as DisplayRoot | null,

  /** The stage, made when first read. */
  get display(): DisplayRoot {
    if (!this.stage) {
      if (!this.createStage) throw new Error("zui/display/DisplayRoot has not been loaded");
      this.stage = this.createStage();
    }
    return this.stage;
  },
};
