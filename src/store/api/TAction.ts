import { CoreAction } from "store/api/CoreAction";
import type { EnumValue } from "zcore/Enum";
import type { DataComponent } from "zui/core/DataComponent";

/** An intent of the user, on its way from the view that raised it to a handler. */
export class TAction {
  static readonly None = new TAction(CoreAction.None);

  /** Whether the action has been taken, so that no other handler gets it. */
  captured = false;
  /** The view that raised it. */
  target: DataComponent | null = null;

  constructor(readonly type: EnumValue) {}

  static as(type: EnumValue): TAction {
    return new TAction(type);
  }

  /** A copy of the action that hasn't been captured. */
  clone(): TAction {
    const clone = new TAction(this.type);
    clone.target = this.target;
    return clone;
  }

  toString(): string {
    return `Action: ${this.type.name}`;
  }
}
