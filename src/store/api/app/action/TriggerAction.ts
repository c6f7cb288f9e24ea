import { TAction } from "store/api/TAction";
import type { EnumValue } from "zcore/Enum";
import { Signal1 } from "zsignal/Signal";

/** The action bus. Views dispatch their actions here, and the first handler that can serve an action gets it. */
export class TriggerAction extends Signal1<TAction> {
  constructor() {
    super(TAction);
  }

  override dispatch(action: TAction | EnumValue): void {
    super.dispatch(action instanceof TAction ? action : TAction.as(action));
  }
}
