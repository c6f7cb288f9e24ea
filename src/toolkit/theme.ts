import { ink, line, paper, tint } from "toolkit/look";
import { BRAND } from "store/style/Colors";
import { set } from "zcore/set";
import { Theme } from "zui/input/Theme";

const red = 0xc62828;

/** How the page's inputs look. */
export const theme = set(new Theme(), {
  textFont: "DINRoundOffcPro",
  textSize: 17,
  labelSize: 17,
  labelColor: ink,
  textColor: ink,
  textColorFocused: ink,
  textColorInvalid: red,
  textColorDisabled: 0x9aa7ad,
  backgroundColor: paper,
  backgroundColorFocused: paper,
  backgroundColorInvalid: 0xfff4f4,
  backgroundColorDisabled: tint,
  borderColor: 0xb8c4ca,
  borderColorFocused: BRAND,
  borderColorInvalid: red,
  borderColorDisabled: line,
  borderWidth: 1,
  defaultHeight: 46,
  requiredIconX: -14,
});
