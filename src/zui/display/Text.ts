import { Node, type Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Color } from "zui/display/Color";
import type { Display, Style } from "zui/display/Display";
import { hasMarkup, parseMarkup } from "zui/display/markup";
import { measureElements, type Size } from "zui/display/measure";
import { Rectangle } from "zui/display/Rectangle";
import { TextTransform } from "zui/display/TextTransform";
import { Lib } from "zui/Lib";
import { StylePrefix } from "zui/StylePrefix";

const userSelect = StylePrefix.getPrefixedStyleName("userSelect") as "userSelect";

/** What the size depends on. */
const SIZING = new Set(
  "value font size bold italic html leading wrap autoSize multiline letterSpacing transform maxLines width height".split(
    " ",
  ),
);

/** Letters that every text font has: lines of them are all of the same height. */
const PLAIN = /^[!-~][ -~\xa0-\xff]*$/;

/** Sizes by look and text, as long as the page has the same fonts. */
const sizes = new Map<string, Size>();
const MOST_SIZES = 2000;
let fontsLoaded = 0;

/**
 * Shows a text and takes its size from it: the width where it is sized automatically and doesn't wrap, the
 * height always but for a multiline text without `autoSize`.
 *
 * Texts are measured together, when a validation pass has written everything, so that the page lays out once.
 * Whoever reads the size of one before that has all of them written and measured.
 */
export class Text extends observed(Rectangle, {
  value: "",
  font: "Arial",
  size: 24,
  color: 0x000000,
  selectable: false,
  bold: false,
  italic: false,
  /** The value is markup throughout: a line feed in it is a blank. */
  html: false,
  /** Between the lines, in pixels. */
  leading: 0,
  wrap: false,
  autoSize: true,
  multiline: false,
  letterSpacing: 0,
  align: "left" as "left" | "center" | "right" | "justify",
  transform: TextTransform.None as TextTransform,
  /** The page shows so many lines and ends the last one with an ellipsis; 0 for all. */
  maxLines: 0,
}) {
  /** Texts to be measured. */
  private static waiting: Text[] = [];

  /** Somebody has set styles that the properties don't tell. */
  protected restyled = false;
  /** What the page gave as the size; null when it has to be asked again. */
  private measured: Size | null = null;
  private measuredWith = 0;
  /** Reading the size takes a measurement first. */
  private stale = false;
  private queued = false;

  constructor() {
    super();
    this.element.classList.add("view-text");
    for (const property of ["value", "font", "size", "color"]) this.invalidateProperty(property);
    this.queue();
  }

  /** Measures the texts that are written, all in one go. */
  static measure(): void {
    const texts = Text.waiting;
    if (texts.length === 0) return;
    Text.waiting = [];
    const unknown = new Map<string | Text, Text[]>();
    for (const text of texts) {
      text.queued = false;
      if (!text.stale) continue; // it is being written, and comes back
      text.stale = false;
      if (text.measured || !text.ownsHeight) continue;
      const key = text.sizeKey();
      const size = key === null ? null : sizes.get(key);
      if (size) text.takeSize(size);
      else {
        const alike = unknown.get(key ?? text);
        if (alike) alike.push(text);
        else unknown.set(key ?? text, [text]);
      }
    }
    if (unknown.size === 0) return;
    if (sizes.size + unknown.size > MOST_SIZES) sizes.clear();
    const groups = [...unknown];
    const measured = measureElements(groups.map(([, [text]]) => text!.element));
    groups.forEach(([key, alike], index) => {
      const size = measured[index]!;
      if (typeof key === "string") sizes.set(key, size);
      for (const text of alike) text.takeSize(size);
    });
  }

  private static settle(): void {
    for (let i = 0; i < Text.waiting.length; i++) Text.waiting[i]!.validate();
    Text.measure();
  }

  override get value(): string {
    return super.value;
  }

  override set value(value: string | null) {
    if (this.maxLines) this.maxLines = 0;
    super.value = value ?? "";
  }

  override get width(): number {
    if (this.stale) Text.settle();
    return super.width;
  }

  override set width(width: number) {
    super.width = width;
  }

  override get height(): number {
    if (this.stale) Text.settle();
    return super.height;
  }

  override set height(height: number) {
    super.height = height;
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
    if (lines === 1) this.element.classList.add("truncate");
    else if (ellipsis === "…") this.maxLines = lines;
    else this.shorten(this.value, lines, ellipsis);
  }

  override addChildAt(): void {
    throw new Error("You can not add children to text fields.");
  }

  override addedToStage(): void {
    super.addedToStage();
    if (this.measuredWith !== fontsLoaded) this.remeasure();
  }

  override changeValue(property: string, value: unknown): boolean {
    const differs = super.changeValue(property, value);
    if (differs && SIZING.has(property)) this.queue();
    return differs;
  }

  override setStyle(style: Style, value: string | null): void {
    super.setStyle(style, value);
    this.restyled = true;
  }

  /** Has the page asked for the size anew. */
  remeasure(): void {
    this.measured = null;
    this.queue();
  }

  override change(changed: Changed<this>): void {
    this.stale = false; // while the new look is being written, the size counts as it is
    super.change(changed);
    if (changed.value) this.writeContent();
    this.writeLook(changed);
    if (this.isResized(changed)) this.remeasure();
  }

  protected override get ownsWidth(): boolean {
    return this.autoSize && !this.wrap;
  }

  protected override get ownsHeight(): boolean {
    return this.autoSize || !this.multiline;
  }

  protected override writeSize(changed: Changed<Text>): void {
    const { style } = this.element;
    const resized = changed.autoSize || changed.multiline || changed.wrap;
    if (changed.width || resized) {
      const fixed = !this.autoSize || (this.multiline && this.wrap);
      style.width = fixed ? `${super.width}px` : "";
    }
    if (changed.height || resized) style.height = this.ownsHeight ? "" : `${super.height}px`;
  }

  private queue(): void {
    this.stale = true;
    Node.validator.delayValidation();
    if (this.queued) return;
    this.queued = true;
    Text.waiting.push(this);
  }

  private takeSize(size: Size): void {
    this.measured = size;
    this.measuredWith = fontsLoaded;
    if (this.ownsWidth) this.width = size.width;
    this.height = size.height;
    this.stale = false;
  }

  /** Whether the changes may have given the text another size than the one measured. */
  private isResized(changed: Changed<Text>): boolean {
    const { measured } = this;
    if (!measured) return true;
    if (this.ownsWidth && super.width !== measured.width) return true;
    if (this.ownsHeight && super.height !== measured.height) return true;
    for (const property in changed)
      if (changed[property as keyof Text] && property !== "height" && SIZING.has(property))
        if (property !== "width" || this.wrap) return true;
    return false;
  }

  /** Texts with the same key have the same size. Null for one that may differ from all others. */
  private sizeKey(): string | null {
    const { value, autoSize, wrap, multiline } = this;
    if (this.restyled || (wrap && autoSize && !multiline)) return null;
    const text = !autoSize && !wrap && PLAIN.test(value) ? "" : `${value}|${wrap ? super.width : ""}`;
    return `${this.element.className}|${this.font}|${this.size}|${this.leading}|${this.bold}|${this.italic}|${this.letterSpacing}|${this.transform.name}|${this.maxLines}|${this.html}|${text}`;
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
    if (changed.wrap) {
      style.whiteSpace = this.wrap ? "normal" : "";
      style.overflowWrap = this.wrap ? "break-word" : "";
    }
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
Node.validator.measure = () => {
  Text.measure();
};

document.fonts.addEventListener("loadingdone", () => {
  fontsLoaded++;
  sizes.clear();
  if (Lib.stage) remeasure(Lib.stage);
});

function remeasure(display: Display): void {
  if (display instanceof Text) display.remeasure();
  else for (const child of display) remeasure(child);
}
