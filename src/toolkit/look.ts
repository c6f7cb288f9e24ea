import { set } from "zcore/set";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

/** The page is paper with ink on it, so that the product's colours stand out. */
export const ink = 0x002030;
export const quiet = 0x5a6b74;
export const line = 0xdde3e6;
export const tint = 0xf1f5f7;
export const paper = 0xffffff;

type Look = Partial<Text>;

const heading = { font: "DINRoundOffcPro-Medium", color: ink };
const body = { font: "DINRoundOffcPro", size: 17, color: ink };
const wrapped = { wrap: true, multiline: true, left: 0, right: 0 };

export const looks = {
  title: { ...heading, size: 38 },
  heading: { ...heading, size: 24 },
  label: { ...heading, size: 15 },
  body,
  paragraph: { ...body, ...wrapped, leading: 7 },
  note: { ...body, ...wrapped, size: 16, leading: 6, color: quiet },
  caption: { ...body, size: 14, color: quiet },
} satisfies Record<string, Look>;

export function text(value: string, ...styles: readonly Look[]): Text {
  const made = set(new Text(), { value });
  for (const style of styles) set(made, style);
  return made;
}

export function box(fill: number, style: Partial<Rectangle>): Rectangle {
  return set(set(new Rectangle(), { fill: new Color(fill) }), style);
}
