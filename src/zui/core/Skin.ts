import { set } from "zcore/set";
import { merge } from "zcore/util/Dynamics";
import { clamp } from "zcore/util/Floats";
import { Behavior } from "zui/core/Behavior";
import type { DataComponent } from "zui/core/DataComponent";
import type { Display } from "zui/display/Display";

type Values = Record<string, unknown>;

/** Dresses a component: adds parts to it, presets its members, and bounds or sets its size. */
export class Skin<T extends DataComponent = DataComponent> extends Behavior<T> {
  static readonly NONE = new Skin();

  minWidth = 0;
  minHeight = 0;
  maxWidth = 5000;
  maxHeight = 5000;
  /** The target's size, whatever the bounds say. */
  defaultWidth: number | null = null;
  defaultHeight: number | null = null;
  /** Written into the target; a record inside goes into the member of that name: `{ label: { size: 16 } }`. */
  properties: Values = {};
  readonly parts: Display[] = [];
  defaultStyles: Values = {};
  private merged: Values = {};

  /** The default styles with others laid over them. */
  get styles(): Values {
    return this.merged;
  }

  set styles(styles: Values) {
    this.merged = this.mergeStyles(styles);
    this.invalidateProperty("styles");
  }

  appendStyles(styles: Values): void {
    this.styles = this.mergeStyles(styles, this.merged);
  }

  revertStyles(): void {
    this.styles = {};
  }

  /** Adds a part to the skin's target, and returns it with the values set. For use in constructors. */
  addChild<D extends Display>(part: D, values: Partial<D> = {}): D {
    this.parts.push(part);
    return set(part, values);
  }

  protected override add(): void {
    const target = this.target!;
    preset(target, this.properties);
    for (const part of this.parts) target.addChild(part);
    this.measure();
  }

  protected override remove(): void {
    for (const part of this.parts) this.target!.removeChild(part);
  }

  protected measure(): void {
    const target = this.target!;
    target.width = this.defaultWidth ?? clamp(target.width, this.minWidth, this.maxWidth);
    target.height = this.defaultHeight ?? clamp(target.height, this.minHeight, this.maxHeight);
  }

  private mergeStyles(styles: Values, base: Values = {}): Values {
    return merge(merge(merge({}, this.defaultStyles), base), styles);
  }
}

function preset(target: object, values: Values): void {
  for (const [name, value] of Object.entries(values)) {
    const member = (target as Values)[name];
    if (isPlain(value) && typeof member === "object" && member !== null) preset(member, value);
    else (target as Values)[name] = value;
  }
}

function isPlain(value: unknown): value is Values {
  return typeof value === "object" && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}
