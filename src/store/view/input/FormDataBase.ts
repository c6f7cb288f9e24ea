import { FormData } from "store/api/util/FormData";
import { Signal0 } from "zsignal/Signal";

/** The record that a form fills in. */
export abstract class FormDataBase {
  /** The defaults are back. */
  readonly restored = new Signal0();

  reset(): void {
    this.restoreDefaultValues();
    this.restored.dispatch();
  }

  results(): Record<string, unknown> {
    const { restored: _, ...results } = FormData.toStringMap(this);
    return results;
  }

  protected abstract restoreDefaultValues(): void;
}
