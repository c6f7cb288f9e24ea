import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

/** One glyph of the icon font in a square box. */
export class Icon extends Rectangle {
  readonly text = new Text();

  constructor(type = "", size = 32, color = 0x000000) {
    super();
    this.text.autoSize = false;
    this.text.multiline = true; // the box is the size, whatever the font says
    this.text.element.className = "icon";
    this.text.setAttribute("aria-hidden", "true");
    this.addChild(this.text);
    this.color = color;
    this.type = type;
    this.size = size;
    this.font = "norquill-icon";
  }

  get type(): string {
    return this.text.value;
  }

  set type(type: string) {
    this.text.value = type;
  }

  get size(): number {
    return this.text.size;
  }

  set size(size: number) {
    this.height = this.width = size;
    this.text.height = this.text.width = size;
    this.text.size = size;
  }

  get color(): number {
    return this.text.color;
  }

  set color(color: number) {
    this.text.color = color;
  }

  get font(): string {
    return this.text.font;
  }

  set font(font: string) {
    this.text.font = font;
  }
}
