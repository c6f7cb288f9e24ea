import { clamp, wrap } from "zcore/util/Floats";
import { observed } from "zui/core/observed";
import type { ColorValue } from "zui/display/ColorValue";
import type { Display } from "zui/display/Display";
import { GraphicStyle } from "zui/display/GraphicStyle";

/** Styles of opaque colours: an app has few of them, and writes them all the time. */
const opaque = new Map<number, string>();
const MOST_COLORS = 500;

/**
 * One colour: six digits of red, green and blue, and an alpha from 0 to 1.
 * In the calculations channels, hue (a share of the full turn), saturation and lightness go from 0 to 1.
 */
export class Color extends observed(GraphicStyle, { value: 0xffffff, alpha: 1 }) {
  constructor(value = 0xffffff, alpha = 1) {
    super();
    this.preset("value", value);
    this.preset("alpha", alpha);
  }

  applyFill(display: Display): void {
    const { style } = display.element;
    style.backgroundColor = Color.toRGBAStyle(this.value, this.alpha);
    if (style.backgroundImage) style.backgroundImage = "";
  }

  applyStroke(display: Display): void {
    display.element.style.borderColor = Color.toRGBAStyle(this.value, this.alpha);
  }

  static fromRGB(red: number, green: number, blue: number): number {
    return (toByte(red) << 16) | (toByte(green) << 8) | toByte(blue);
  }

  static toRGB(color: number) {
    return { red: Color.toRed(color), green: Color.toGreen(color), blue: Color.toBlue(color) };
  }

  static toRed(color: number): number {
    return ((color >> 16) & 255) / 255;
  }

  static toGreen(color: number): number {
    return ((color >> 8) & 255) / 255;
  }

  static toBlue(color: number): number {
    return (color & 255) / 255;
  }

  static fromGray(level: number): number {
    return Color.fromRGB(level, level, level);
  }

  static toGray(color: number): number {
    return 0.3 * Color.toRed(color) + 0.59 * Color.toGreen(color) + 0.11 * Color.toBlue(color);
  }

  static fromHSL(hue: number, saturation: number, lightness: number): number {
    const h = wrap(hue, 0, 1);
    const s = clamp(saturation, 0, 1);
    const l = clamp(lightness, 0, 1);
    const q = l < 0.5 ? l * (1 + s) : l + s - l * s;
    const p = 2 * l - q;
    return Color.fromRGB(
      Color.hue2rgb(p, q, h + 1 / 3),
      Color.hue2rgb(p, q, h),
      Color.hue2rgb(p, q, h - 1 / 3),
    );
  }

  static toHSL(color: number) {
    const { red, green, blue } = Color.toRGB(color);
    const max = Math.max(red, green, blue);
    const min = Math.min(red, green, blue);
    const lightness = (max + min) / 2;
    const d = max - min;
    if (d === 0) return { hue: 0, saturation: 0, lightness };
    const saturation = d / (lightness > 0.5 ? 2 - max - min : max + min);
    let sixths: number;
    if (max === red) sixths = (green - blue) / d + (green < blue ? 6 : 0);
    else if (max === green) sixths = (blue - red) / d + 2;
    else sixths = (red - green) / d + 4;
    return { hue: sixths / 6, saturation, lightness };
  }

  static toHue(color: number): number {
    return Color.toHSL(color).hue;
  }

  static toSaturation(color: number): number {
    return Color.toHSL(color).saturation;
  }

  static toLightness(color: number): number {
    return Color.toHSL(color).lightness;
  }

  static spin(color: number, amount: number): number {
    const { hue, saturation, lightness } = Color.toHSL(color);
    return Color.fromHSL(hue + amount, saturation, lightness);
  }

  static saturate(color: number, amount: number): number {
    const { hue, saturation, lightness } = Color.toHSL(color);
    return Color.fromHSL(hue, saturation + amount, lightness);
  }

  static desaturate(color: number, amount: number): number {
    return Color.saturate(color, -amount);
  }

  static lighten(color: number, amount: number): number {
    const { hue, saturation, lightness } = Color.toHSL(color);
    return Color.fromHSL(hue, saturation, lightness + amount);
  }

  static darken(color: number, amount: number): number {
    return Color.lighten(color, -amount);
  }

  static hue2rgb(p: number, q: number, turn: number): number {
    const t = wrap(turn, 0, 1);
    if (t < 1 / 6) return p + (q - p) * 6 * t;
    if (t < 1 / 2) return q;
    if (t < 2 / 3) return p + (q - p) * (2 / 3 - t) * 6;
    return p;
  }

  static toHexString(color: number): string {
    return `0x${digits(color)}`;
  }

  static toHexStyle(color: number): string {
    return `#${digits(color)}`;
  }

  static toRGBStyle(color: number): string {
    return `rgb(${channels(color)})`;
  }

  static toRGBAStyle(color: number, alpha: number): string {
    if (alpha !== 1) return `rgba(${channels(color)},${alpha})`;
    let style = opaque.get(color);
    if (style === undefined) {
      if (opaque.size === MOST_COLORS) opaque.clear();
      opaque.set(color, (style = `rgba(${channels(color)},1)`));
    }
    return style;
  }

  static toInt(color: ColorValue): number {
    switch (color.name) {
      case "black":
        return 0x000000;
      case "white":
        return 0xffffff;
      case "red":
        return 0xff0000;
      case "green":
        return 0x00ff00;
      case "blue":
        return 0x0000ff;
      case "yellow":
        return 0xffff00;
      case "aqua":
        return 0x00ffff;
      case "fuchsia":
        return 0xff00ff;
      case "gray":
        return Color.fromGray(color.level);
      case "rgb":
        return Color.fromRGB(color.red, color.green, color.blue);
      case "hsl":
        return Color.fromHSL(color.hue, color.saturation, color.lightness);
    }
  }
}

function toByte(fraction: number): number {
  return Math.round(clamp(fraction, 0, 1) * 255);
}

function digits(color: number): string {
  return color.toString(16).padStart(6, "0");
}

function channels(color: number): string {
  return `${(color >> 16) & 255},${(color >> 8) & 255},${color & 255}`;
}
