import { observed } from "zui/core/observed";
import { Color } from "zui/display/Color";
import type { Display } from "zui/display/Display";
import type { GradientColor } from "zui/display/GradientColor";
import { GraphicStyle } from "zui/display/GraphicStyle";

/** From left to right; a rotation of 90 degrees turns it to run from top to bottom. */
export class Gradient extends observed(GraphicStyle, {
  /** Set a new list to change a stop. */
  colors: [] as readonly GradientColor[],
  rotation: 0,
}) {
  constructor(colors: readonly GradientColor[] = [], rotation = 0) {
    super();
    this.preset("colors", colors);
    this.preset("rotation", rotation);
  }

  applyFill(display: Display): void {
    const [first] = this.colors;
    if (!first) return;
    const stops = this.colors.map(
      ({ value, alpha, position }) => `${Color.toRGBAStyle(value, alpha)} ${Math.round(position * 100)}%`,
    );
    display.setStyle("backgroundColor", Color.toRGBAStyle(first.value, first.alpha));
    // The page counts from upwards, clockwise.
    display.setStyle(
      "backgroundImage",
      `linear-gradient(${90 + Math.trunc(this.rotation)}deg,${stops.join(",")})`,
    );
  }

  applyStroke(display: Display): void {
    const [first] = this.colors;
    if (first) display.setStyle("borderColor", Color.toRGBStyle(first.value));
  }

  override setState(state: string): void {
    super.setState(state);
    for (const color of this.colors) color.setState(state);
  }

  clone(): Gradient {
    return new Gradient(this.colors, this.rotation);
  }
}
