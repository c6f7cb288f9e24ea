import { dp } from "app/style/Styles";
import { BRAND } from "store/style/Colors";
import { forBuild } from "ztask/target/Param";
import { Theme } from "zui/input/Theme";

/** The store's inputs: white boxes with blue text, and a red edge where something is wrong. */
export class FormTheme extends Theme {
  override textFont = "DINRoundOffcPro";
  override textSize = dp(forBuild({ phone: 18, tablet: 15 }));
  override textColor = BRAND;
  override textColorFocused = BRAND;
  override textColorInvalid = BRAND;
  override textColorDisabled = 0x999999;
  override labelSize = this.textSize;
  override labelColor = 0xffffff;
  override requiredIconX = -14;

  override backgroundColor = 0xffffff;
  override backgroundColorFocused = 0xffffff;
  override backgroundColorInvalid = 0xffffff;
  override backgroundColorDisabled = 0xcccccc;

  override borderColor = 0xffffff;
  override borderColorFocused = 0xffffff;
  override borderColorInvalid = 0xf50013;
  override borderColorDisabled = 0x999999;
  override borderWidth = 1;
  override borderRadius = 0;
}
