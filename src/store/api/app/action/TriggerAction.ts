import { TAction } from "store/api/TAction";
import type { EnumValue } from "zcore/Enum";
import { Signal1 } from "zsignal/Signal";

/** The action bus. What a view wants goes in here, and the first who can serve it does. */
export class TriggerAction extends Signal1<TAction> {
  constructor() {
    super(TAction);
  }

  override dispatch(action: TAction | EnumValue): void {
    super.dispatch(action instanceof TAction ? action : TAction.as(action));
  }
}
