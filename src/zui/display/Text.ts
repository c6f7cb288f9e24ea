import { Node, type Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Color } from "zui/display/Color";
import type { Display, Style } from "zui/display/Display";
import { hasMarkup, parseMarkup } from "zui/display/markup";
import { Rectangle } from "zui/display/Rectangle";
import {
  forgetSizes,
  knownSize,
  measureLater,
  measureNow,
  measureTexts,
  type Measurable,
  type Size,
} from "zui/display/textSizes";
import { TextTransform } from "zui/display/TextTransform";
import { Lib } from "zui/Lib";
import { StylePrefix } from "zui/StylePrefix";

const userSelect = StylePrefix.getPrefixedStyleName("userSelect") as "userSelect";

/** Letters that every text font has: lines of them are all of the same height. */
const PLAIN = /^[!-~][ -~\xa0-\xff]*$/;

let fontsLoaded = 0;

/** What the size of a text follows from. */
const sizing = {
  value: "",
  /** This look is also that of the class in the page's style sheet. */
  font: "Arial",
  size: 24,
  bold: false,
  italic: false,
  /** The value is markup throughout: a line feed in it is a blank. */
  html: false,
  /** Between the lines, in pixels. */
  leading: 0,
  letterSpacing: 0,
  transform: TextTransform.None as TextTransform,
  wrap: false,
  autoSize: true,
  multiline: false,
  /** A text as wide as its letters goes on in a second line here; null for never. */
  widest: null as number | null,
  /** The page shows so many lines and ends the last one with an ellipsis; 0 for all. */
  maxLines: 0,
};

/** What leaves its size alone. */
const drawing = {
  color: 0x000000,
  selectable: false,
  align: "left" as "left" | "center" | "right" | "justify",
};

/**
 * Shows a text and takes its size from it: the width where it is sized automatically and doesn't wrap, the
 * height always but for a multiline text without `autoSize`.
 *
 * Texts are measured together, when a validation pass has written everything, so that the page lays out once.
 * Whoever reads the size of one before that has all of them written and measured.
 */
export class Text extends observed(Rectangle, { ...sizing, ...drawing }) implements Measurable {
  /** Somebody has set styles that the properties don't tell. */
  protected restyled = false;
  stale = false;
  /** While the text is being written, its size counts as it is. */
  private writing = false;
  private measuredWith = 0;
  /** The width that somebody gave, while the text is as wide as its letters. */
  private givenWidth: number | null = null;

  constructor() {
    super();
    this.queue();
  }

  override get value(): string {
    return super.value;
  }

  override set value(value: string | null) {
    if (this.maxLines) this.maxLines = 0;
    super.value = value ?? "";
  }

  override get width(): number {
    if (this.stale) measureNow();
    return super.width;
  }

  override set width(width: number) {
    this.givenWidth = width;
    super.width = width;
  }

  override get height(): number {
    if (this.stale) measureNow();
    return super.height;
  }

  override set height(height: number) {
    super.height = height;
  }

  /** As measured last: enough for whoever follows the changes too, and so needn't have all measured at once. */
  get lastWidth(): number {
    return super.width;
  }

  get lastHeight(): number {
    return super.height;
  }

  /** Screen readers take the text for a heading of this level, from 1 to 6. */
  set heading(level: number | null) {
    this.role = level === null ? null : "heading";
    this.setAttribute("aria-level", level === null ? null : String(level));
  }

  /** Shows the text in so many lines at most, and the ellipsis where it is longer. */
  truncate(text: string | null, lines = 1, ellipsis = "…"): void {
    this.value = text;
    this.autoSize = this.multiline = this.wrap = lines > 1;
    this.element.classList.toggle("truncate", lines === 1);
    if (lines === 1) return;
    if (ellipsis === "…") this.maxLines = lines;
    else this.shorten(this.value, lines, ellipsis);
  }

  override addChildAt(): void {
    throw new Error("You can not add children to text fields.");
  }

  override addedToStage(): void {
    super.addedToStage();
    if (this.measuredWith !== fontsLoaded) this.queue();
  }

  override invalidate(): void {
    super.invalidate();
    if (!this.writing) this.queue();
  }

  override validate(): void {
    if (this.valid) return;
    this.stale = false;
    this.writing = true;
    // Undefined where it has to be measured, null where the text doesn't say it.
    let size: Size | null | undefined;
    try {
      if (this.wrap) this.settle(); // its height follows from the width
      size = this.ownsHeight ? knownSize(this) : null;
      // One change then tells it all. A line with `leading` has its height even before it is measured.
      if (size) this.takeSize(size);
      else if (size === undefined && this.leading && !this.multiline) this.height = this.size + this.leading;
      super.validate();
    } finally {
      this.writing = false;
      if (size === undefined || !this.valid) this.queue();
    }
  }

  override setStyle(style: Style, value: string | null): void {
    super.setStyle(style, value);
    this.restyled = true;
  }

  override change(changed: Changed<this>): void {
    if ((changed.autoSize || changed.wrap) && !this.ownsWidth) this.leaveOwnWidth();
    super.change(changed);
    if (changed.value) this.writeContent();
    this.writeLook(changed);
  }

  /** Has the text measured when all is written, or when somebody asks for its size. */
  queue(): void {
    Node.validator.delayValidation();
    measureLater(this);
  }

  get sizeKey(): string | null {
    const { value, autoSize, wrap, multiline } = this;
    if (this.restyled || (wrap && autoSize && !multiline)) return null;
    return !autoSize && !wrap && PLAIN.test(value) ? this.lookKey : `${this.lookKey}|${value}`;
  }

  /** All but the value that the size follows from. */
  protected get lookKey(): string {
    const { values, firstValues } = this;
    let key = this.wrap ? `${super.width}` : "";
    for (const place of lookPlaces)
      if (values[place] !== firstValues[place]) key += `|${place}:${values[place] as string}`;
    return key;
  }

  takeSize(size: Size): void {
    this.measuredWith = fontsLoaded;
    if (this.ownsWidth) super.width = size.width;
    this.height = size.height;
  }

  /** Waits for its size. */
  protected override constrain(parent: Display): void {
    if (this.stale) this.invalidateProperty("parent");
    else super.constrain(parent);
  }

  protected override get styleClass(): string {
    return "view view-text";
  }

  protected override get ownsWidth(): boolean {
    return this.autoSize && !this.wrap;
  }

  override get ownsHeight(): boolean {
    return this.autoSize || !this.multiline;
  }

  protected override writeSize(changed: Changed<Text>): void {
    const { style } = this.element;
    const resized = changed.autoSize || changed.multiline || changed.wrap || changed.widest;
    if (changed.width || resized) {
      const fixed = !this.autoSize || (this.multiline && this.wrap);
      style.width = fixed ? `${super.width}px` : this.widest === null ? "" : "max-content";
    }
    if (changed.height || resized) style.height = this.ownsHeight ? "" : `${super.height}px`;
  }

  /** Nobody has kept the width up while the letters gave it. */
  private leaveOwnWidth(): void {
    if (this.givenWidth !== null) this.width = this.givenWidth;
    if (this.parent) this.constrain(this.parent);
  }

  protected writeContent(): void {
    const { element, value } = this;
    if (hasMarkup(value)) {
      element.replaceChildren(parseMarkup(value, this.html));
      return;
    }
    const { firstChild } = element;
    if (firstChild instanceof CharacterData && !firstChild.nextSibling) firstChild.data = value;
    else element.textContent = value;
  }

  private writeLook(changed: Changed<Text>): void {
    const { style } = this.element;
    if (changed.wrap || changed.widest) {
      const wraps = this.wrap || this.widest !== null;
      style.whiteSpace = wraps ? "normal" : "";
      style.overflowWrap = wraps ? "break-word" : "";
    }
    if (changed.widest) style.maxWidth = this.widest === null ? "" : `${this.widest}px`;
    if (changed.maxLines) {
      style.display = this.maxLines ? "-webkit-box" : "";
      style.setProperty("-webkit-box-orient", this.maxLines ? "vertical" : "");
      style.webkitLineClamp = this.maxLines ? String(this.maxLines) : "";
    }
    if (changed.selectable) style[userSelect] = this.selectable ? "text" : "";
    if (changed.leading || (changed.size && this.leading))
      style.lineHeight = this.leading ? `${this.leading + this.size}px` : "";
    if (changed.font) style.fontFamily = this.font;
    if (changed.size) style.fontSize = `${this.size}px`;
    if (changed.bold) style.fontWeight = this.bold ? "bold" : "normal";
    if (changed.italic) style.fontStyle = this.italic ? "italic" : "normal";
    if (changed.letterSpacing) style.letterSpacing = `${this.letterSpacing}px`;
    if (changed.align) style.textAlign = this.align;
    if (changed.color) style.color = Color.toRGBAStyle(this.color, 1);
    if (changed.transform)
      style.textTransform = this.transform === TextTransform.None ? "" : this.transform.name.toLowerCase();
  }

  /** For an ellipsis of one's own: looks for the longest beginning that fits. */
  private shorten(text: string, lines: number, ellipsis: string): void {
    this.value = "0";
    const room = lines * this.height;
    const signs = Array.from(text);
    const fits = (length: number) => {
      this.value = length < signs.length ? signs.slice(0, length).join("") + ellipsis : text;
      return this.height <= room;
    };
    if (fits(signs.length)) return;
    let longest = 0;
    let end = signs.length;
    while (end - longest > 1) {
      const middle = (longest + end) >> 1;
      if (fits(middle)) longest = middle;
      else end = middle;
    }
    fits(longest);
  }
}
Node.validator.measure = measureTexts;

/** Where the values of a text stand that its size follows from, but for the text itself. */
const lookPlaces = Object.keys(sizing)
  .filter((property) => property !== "value")
  .map((property) => Text.prototype.propertyNames.indexOf(property));

document.fonts.addEventListener("loadingdone", () => {
  fontsLoaded++;
  forgetSizes();
  if (Lib.stage) measureAgain(Lib.stage);
});

function measureAgain(display: Display): void {
  if (display instanceof Text) display.queue();
  else for (const child of display) measureAgain(child);
}
