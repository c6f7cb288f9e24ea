import { StackModel } from "app/model/StackModel";
import type { DataScreen } from "app/screen/DataScreen";

/** The screens: one is always shown. */
export class ScreenModel extends StackModel<DataScreen> {
  home: DataScreen | null = null;

  override pop(): void {
    if (this.stack.size > 1) super.pop();
  }
}
