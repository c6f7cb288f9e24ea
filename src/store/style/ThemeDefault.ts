import { Gradient } from "zui/display/Gradient";
import { GradientColor } from "zui/display/GradientColor";

const primary = [new GradientColor(0xd81262, 1, 0), new GradientColor(0xc0141d, 1, 1)];
const component = [new GradientColor(0x666666, 0.9, 0), new GradientColor(0x333333, 0.9, 1)];

/** The gradients of the theme; V runs from top to bottom, H from left to right. */
export const ThemeDefault = {
  SCREEN_HEADER_FILL: new Gradient(primary, 90),
  primaryGradient: new Gradient(primary, 60),
  primaryGradientV: new Gradient(primary, 90),
  primaryGradientH: new Gradient(primary, 0),
  componentGradient: new Gradient(component, 45),
  componentGradientV: new Gradient(component, 90),
  componentGradientH: new Gradient(component, 0),
};
