/** The colours, fonts and sizes that all input skins read. An app's own theme changes the values. */
export class Theme {
  iconFont = "norquill-icon";
  checkedIcon = "\uf121";
  downArrowIcon = "\uf101";
  requiredIcon = "\uf135";
  requiredIconTextSize = 7;
  /** Distance from the input's box; below 0 to the left of it. */
  requiredIconX = -20;

  /** Look of the labels of check boxes and radio buttons. */
  labelColor = 0x4d4d4d;
  labelSize = 14;

  textFont = "SourceSansPro";
  textSize = 16;
  textColor = 0x4d4d4d;
  textColorFocused = 0x4d4d4d;
  textColorInvalid = 0xff0000;
  textColorDisabled = 0x4d4d4d;

  backgroundColor = 0xc8c8c8;
  backgroundColorFocused = 0xc8c8c8;
  backgroundColorInvalid = 0xffc3c3;
  backgroundColorDisabled = 0x727272;

  borderColor = 0xc8c8c8;
  borderColorFocused = 0xffffff;
  borderColorInvalid = 0xffc3c3;
  borderColorDisabled = 0x727272;
  borderWidth = 2;
  borderRadius = 6;

  /** Height of text and select inputs. */
  defaultHeight = 40;
  /** Whether each required input is marked; a required group always is. */
  showRequiredIcon = true;
}
