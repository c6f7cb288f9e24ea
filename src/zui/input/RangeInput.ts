import { round } from "zcore/util/Floats";
import type { Changed } from "zui/core/Node";
import type { Skin } from "zui/core/Skin";
import { NumberInput } from "zui/input/NumberInput";
import { SliderAction } from "zui/input/SliderAction";

const keys: Record<string, SliderAction> = {
  ArrowRight: SliderAction.SliderSingleStepAdd,
  ArrowUp: SliderAction.SliderSingleStepAdd,
  ArrowLeft: SliderAction.SliderSingleStepSub,
  ArrowDown: SliderAction.SliderSingleStepSub,
  PageUp: SliderAction.SliderPageStepAdd,
  PageDown: SliderAction.SliderPageStepSub,
  Home: SliderAction.SliderToMinimum,
  End: SliderAction.SliderToMaximum,
};

/** A number on a slider. */
export class RangeInput extends NumberInput {
  singleStep = 0.1;
  pageStep = 1;
  /** Whether the value follows the finger, or waits until it is lifted. */
  tracking = true;
  /** Set by the skin while the finger has the thumb. */
  sliderDown = false;

  constructor(skin: Skin | null = null) {
    super(skin);
    this.useHandCursor = true;
    this.role = "slider";
    this.element.tabIndex = 0;
    this.element.addEventListener("keydown", this);
  }

  triggerAction(action: SliderAction): void {
    switch (action.name) {
      case "SliderSingleStepAdd":
        this.data += this.singleStep;
        break;
      case "SliderSingleStepSub":
        this.data -= this.singleStep;
        break;
      case "SliderPageStepAdd":
        this.data += this.pageStep;
        break;
      case "SliderPageStepSub":
        this.data -= this.pageStep;
        break;
      case "SliderToMinimum":
        this.data = this.minimum;
        break;
      case "SliderToMaximum":
        this.data = this.maximum;
        break;
      case "SliderNoAction":
      case "SliderMove":
    }
  }

  handleEvent(event: KeyboardEvent): void {
    const action = keys[event.key];
    if (!action || !this.enabled) return;
    event.preventDefault();
    this.triggerAction(action);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    this.element.ariaValueMin = String(this.minimum);
    this.element.ariaValueMax = String(this.maximum);
    this.element.ariaValueNow = String(round(this.data, 1)); // screen readers read every digit out
  }
}
