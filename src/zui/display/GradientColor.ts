import { observed } from "zui/core/observed";
import { Color } from "zui/display/Color";

/** A stop of a gradient; its position goes from 0 to 1. */
export class GradientColor extends observed(Color, { position: 0 }) {
  constructor(value?: number, alpha?: number, position = 0) {
    super(value, alpha);
    this.preset("position", position);
  }
}
