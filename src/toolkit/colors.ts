import { row, tile } from "toolkit/arrange";
import { box, tint } from "toolkit/look";
import { Section } from "toolkit/Section";
import { labelled } from "toolkit/texts";
import { BRAND } from "store/style/Colors";
import { ThemeDefault } from "store/style/ThemeDefault";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";
import type { Display } from "zui/display/Display";
import type { Rectangle } from "zui/display/Rectangle";

const steps = [-3, -2, -1, 0, 1, 2, 3, 4];

export function colors(): Section {
  const { primaryGradientH, primaryGradientV, componentGradient } = ThemeDefault;
  return new Section(
    "Colours and shapes",
    "One colour gives the others. Boxes have strokes and round corners.",
    [
      labelled(
        "Darker and lighter",
        row(4, ...steps.map((step) => swatch(Color.lighten(BRAND, step * 0.1)))),
      ),
      labelled("Round the circle", row(4, ...steps.map((step) => swatch(Color.spin(BRAND, step / 8))))),
      row(
        20,
        shape("To the right", { fill: primaryGradientH }),
        shape("Downwards", { fill: primaryGradientV }),
        shape("Aslant", { fill: componentGradient }),
        shape("See-through", { fill: new Color(BRAND, 0.3) }),
        shape("A stroke", { radius: 12, stroke: new Color(BRAND), strokeThickness: 3 }),
        shape("Each corner its own", { radiusTopLeft: 36, radiusBottomRight: 36 }),
      ),
    ],
  );
}

function swatch(color: number): Display {
  return box(color, { width: 36, height: 36, radius: 4 });
}

function shape(name: string, style: Partial<Rectangle>): Display {
  const made = set(box(tint, { width: 146, height: 72 }), style);
  return tile(made.width, made, name);
}
