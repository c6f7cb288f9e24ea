import { dp } from "app/style/Styles";
import { BRAND } from "store/style/Colors";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { Text } from "zui/display/Text";

type Style = <T extends Text>(text: T) => T;

const HEADING = "DINRoundOffcPro-Medium";
const CONTENT = "DINRoundOffcPro";

const [HUGE, LARGE, MIDDLE, SMALL, BUTTON] = forBuild({
  phone: [29, 23, 18, 18, 23],
  tablet: [30, 25, 20, 15, 20],
}).map((size) => dp(size)) as [number, number, number, number, number];

/** A style sets what it names, and leaves the rest of the text as it was. */
/* @__NO_SIDE_EFFECTS__ */
function style({ skewed = false, ...look }: Partial<Text> & { skewed?: boolean }): Style {
  return (text) => {
    set<Text>(text, look);
    return skewed ? skew(text) : text;
  };
}

export function colored<T extends Text>(text: T, color = 0xffffff): T {
  text.color = color;
  return text;
}

/** Slants the text as it is drawn; its size stays. */
export function skew<T extends Text>(text: T, on = true): T {
  text.element.style.transform = on ? "skewX(-10deg)" : "";
  return text;
}

const h2Look = { font: HEADING, size: MIDDLE, skewed: true };
const h3Look = { font: HEADING, size: MIDDLE, skewed: forBuild({ phone: true, tablet: false }) };
const link1Look = { font: forBuild({ phone: CONTENT, tablet: HEADING }), size: SMALL, skewed: true };
const link2Look = {
  font: CONTENT,
  size: MIDDLE,
  skewed: forBuild({ phone: false, tablet: true }),
  bold: true,
};
const light = style({ color: 0xffffff });
const brand = style({ color: BRAND });

export const h1 = style({ font: HEADING, size: HUGE, color: 0xffffff, skewed: true });
export const h2 = style({ font: HEADING, size: LARGE, color: 0xffffff, skewed: true });
export const h2_1 = style({ ...h2Look, color: 0x000000 });
export const h2_2 = style({ ...h2Look, color: 0xc7cfd1 });
export const h2_3 = style({ ...h2Look, color: 0x002030 });
export const h3 = style({ ...h3Look, color: 0xffffff });
export const h3_1 = style({ ...h3Look, color: 0xc7cfd1 });
export const h3_2 = style({ ...h3Look, color: 0x000000 });
export const h4 = style({ font: CONTENT, size: SMALL, color: 0xffffff });
export const h5 = style({ font: CONTENT, size: MIDDLE, color: 0xffffff, skewed: true, bold: true });
export const b1 = style({ font: CONTENT, size: SMALL, color: 0xc7cfd1 });
export const b2 = style({ font: CONTENT, size: LARGE, color: 0xc7cfd1 });
export const b3 = style({ font: CONTENT, size: LARGE, color: BRAND });
export const link1 = style({ ...link1Look, color: 0xffffff });
export const link1_1 = style({ ...link1Look, color: 0xffffff });
export const link1_2 = style({ ...link1Look, color: 0x002030 });
export const link1_3 = style({ ...link1Look, color: 0x1674ba });
export const link2 = style({ ...link2Look, color: forBuild({ phone: 0x000000, tablet: BRAND }) });
export const link2_2 = style({ ...link2Look, color: 0x002030 });
export const button = style({ font: CONTENT, size: BUTTON, color: 0xffffff, bold: true });
export const medium = style({ font: CONTENT, size: MIDDLE });
export const small = style({ font: CONTENT, size: MIDDLE });
export const tiny = style({ font: CONTENT, size: MIDDLE });
export const body = style({ font: "Arial", size: SMALL });

export const heading = style({ font: HEADING });
export const content = style({ font: CONTENT });
export const icon = style({ font: "norquill-icon" });

export const black = style({ color: 0x000000 });
export const white = light;
export const color1 = light;
export const color2 = style({ color: 0xbab9b9 });
export const highlight = brand;
export const primary = light;
export const primary1 = light;
export const primary2 = light;
export const secondary1 = light;
export const secondary2 = light;
export const tertiary1 = light;
export const tertiary2 = style({ color: 0x333333 });
export const component = brand;
export const component1 = style({ color: 0xe6e6e6 });
export const component2 = style({ color: 0xcccccc });

export function sized<T extends Text>(text: T, size = SMALL): T {
  text.size = size;
  return text;
}

/** Wraps the text, with lines a quarter of its size apart. The letters slant, as a slanted text shifts its lines. */
export function multilined<T extends Text>(text: T, on = true, leading = Math.round(text.size / 4)): T {
  if (on && text.element.style.transform) skew(text, false).italic = true;
  text.multiline = text.wrap = on;
  text.leading = on ? leading : 0;
  return text;
}

/** Holds a text of one line to a width. */
export function dimensions<T extends Text>(text: T, width: number): T {
  if (text.multiline) return text;
  text.autoSize = false;
  text.width = width;
  return text;
}
