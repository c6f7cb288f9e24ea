import { CoreAction } from "store/api/CoreAction";
import type { EnumValue } from "zcore/Enum";
import type { DataComponent } from "zui/core/DataComponent";

/** What the user wants, on its way from the view that raised it to whoever serves it. */
export class TAction {
  static readonly None = new TAction(CoreAction.None);

  /** Somebody has taken the action: nobody else gets it. */
  captured = false;
  /** The view that raised it. */
  target: DataComponent | null = null;

  constructor(readonly type: EnumValue) {}

  static as(type: EnumValue): TAction {
    return new TAction(type);
  }

  /** The same intent, not yet taken by anybody. */
  clone(): TAction {
    const clone = new TAction(this.type);
    clone.target = this.target;
    return clone;
  }

  toString(): string {
    return `Action: ${this.type.name}`;
  }
}
