import { dp } from "app/style/Styles";
import { BRAND } from "store/style/Colors";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { Text } from "zui/display/Text";

type Style = <T extends Text>(text: T) => T;

const heading = "DINRoundOffcPro-Medium";
const content = "DINRoundOffcPro";

const [huge, large, middle, small, button] = forBuild({
  phone: [29, 23, 18, 18, 23],
  tablet: [30, 25, 20, 15, 20],
}).map((size) => dp(size)) as [number, number, number, number, number];

/** A style sets what it names, and leaves the rest of the text as it was. */
function style({ skewed = false, ...look }: Partial<Text> & { skewed?: boolean }): Style {
  return (text) => {
    set<Text>(text, look);
    return skewed ? skew(text) : text;
  };
}

function colored<T extends Text>(text: T, color = 0xffffff): T {
  text.color = color;
  return text;
}

/** Slants the text as it is drawn; its size stays. */
function skew<T extends Text>(text: T, on = true): T {
  text.element.style.transform = on ? "skewX(-10deg)" : "";
  return text;
}

const h2 = { font: heading, size: middle, skewed: true };
const h3 = { font: heading, size: middle, skewed: forBuild({ phone: true, tablet: false }) };
const link1 = { font: forBuild({ phone: content, tablet: heading }), size: small, skewed: true };
const link2 = { font: content, size: middle, skewed: forBuild({ phone: false, tablet: true }), bold: true };
const white = style({ color: 0xffffff });
const brand = style({ color: BRAND });

/**
 * The product's text styles. Each returns the text, so that they chain:
 *
 *     Texts.multilined(Texts.white(Texts.body(text)));
 */
export const Texts = {
  h1: style({ font: heading, size: huge, color: 0xffffff, skewed: true }),
  h2: style({ font: heading, size: large, color: 0xffffff, skewed: true }),
  h2_1: style({ ...h2, color: 0x000000 }),
  h2_2: style({ ...h2, color: 0xc7cfd1 }),
  h2_3: style({ ...h2, color: 0x002030 }),
  h3: style({ ...h3, color: 0xffffff }),
  h3_1: style({ ...h3, color: 0xc7cfd1 }),
  h3_2: style({ ...h3, color: 0x000000 }),
  h4: style({ font: content, size: small, color: 0xffffff }),
  h5: style({ font: content, size: middle, color: 0xffffff, skewed: true, bold: true }),
  b1: style({ font: content, size: small, color: 0xc7cfd1 }),
  b2: style({ font: content, size: large, color: 0xc7cfd1 }),
  b3: style({ font: content, size: large, color: BRAND }),
  link1: style({ ...link1, color: 0xffffff }),
  link1_1: style({ ...link1, color: 0xffffff }),
  link1_2: style({ ...link1, color: 0x002030 }),
  link1_3: style({ ...link1, color: 0x1674ba }),
  link2: style({ ...link2, color: forBuild({ phone: 0x000000, tablet: BRAND }) }),
  link2_2: style({ ...link2, color: 0x002030 }),
  button: style({ font: content, size: button, color: 0xffffff, bold: true }),
  medium: style({ font: content, size: middle }),
  small: style({ font: content, size: middle }),
  tiny: style({ font: content, size: middle }),
  body: style({ font: "Arial", size: small }),

  heading: style({ font: heading }),
  content: style({ font: content }),
  icon: style({ font: "norquill-icon" }),

  colored,
  white,
  black: style({ color: 0x000000 }),
  color1: white,
  color2: style({ color: 0xbab9b9 }),
  highlight: brand,
  primary: white,
  primary1: white,
  primary2: white,
  secondary1: white,
  secondary2: white,
  tertiary1: white,
  tertiary2: style({ color: 0x333333 }),
  component: brand,
  component1: style({ color: 0xe6e6e6 }),
  component2: style({ color: 0xcccccc }),

  skew,

  sized<T extends Text>(text: T, size = small): T {
    text.size = size;
    return text;
  },

  /** On several lines, a quarter of the size apart. There the letters slant, since a slanted text shifts its lines. */
  multilined<T extends Text>(text: T, on = true, leading = Math.round(text.size / 4)): T {
    if (on && text.element.style.transform) skew(text, false).italic = true;
    text.multiline = text.wrap = on;
    text.leading = on ? leading : 0;
    return text;
  },

  /** Holds a text of one line to a width. */
  dimensions<T extends Text>(text: T, width: number): T {
    if (text.multiline) return text;
    text.autoSize = false;
    text.width = width;
    return text;
  },
};
