import { KeyAction } from "zui/event/KeyAction";

/** Which action each key code stands for. */
export class KeyMapBase {
  private readonly actions = new Map<number, KeyAction>();

  clear(): void {
    this.actions.clear();
  }

  set(code: number, action: KeyAction): void {
    this.actions.set(code, action);
  }

  get(code: number): KeyAction {
    return this.actions.get(code) ?? KeyAction.UNKNOWN;
  }

  remove(code: number): void {
    this.actions.delete(code);
  }
}
