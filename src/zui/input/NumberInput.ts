import { clamp } from "zcore/util/Floats";
import { observed } from "zui/core/observed";
import type { Skin } from "zui/core/Skin";
import { DataInput } from "zui/input/DataInput";

/** A number between two bounds. A bound that passes the other one takes it along. */
export class NumberInput extends observed(DataInput, {
  minimum: 0,
  maximum: 100,
}) {
  constructor(skin: Skin | null = null) {
    super();
    this.preset("data", 0);
    if (skin) this.skin = skin;
  }

  override get data(): number {
    return super.data as number;
  }

  override set data(value: number | string | null) {
    super.data = clamp(Number(value) || 0, this.minimum, this.maximum);
  }

  override get minimum(): number {
    return super.minimum;
  }

  override set minimum(minimum: number) {
    super.minimum = minimum;
    if (this.maximum < minimum) this.maximum = minimum;
    if (this.data < minimum) this.data = minimum;
  }

  override get maximum(): number {
    return super.maximum;
  }

  override set maximum(maximum: number) {
    super.maximum = maximum;
    if (this.minimum > maximum) this.minimum = maximum;
    if (this.data > maximum) this.data = maximum;
  }

  override clearFormData(): void {
    this.data = this.minimum;
  }
}
