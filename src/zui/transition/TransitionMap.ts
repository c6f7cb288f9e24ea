import { isEnumValue } from "zcore/Enum";
import type { ViewTransition } from "zui/transition/ViewTransition";

/** View transitions by the kind of move. Keys with the same text are one key. */
export class TransitionMap {
  private readonly transitions = new Map<string, ViewTransition>();

  getKey(key: unknown): string {
    return isEnumValue(key) ? key.name : String(key);
  }

  exists(key: unknown): boolean {
    return this.transitions.has(this.getKey(key));
  }

  get(key: unknown): ViewTransition | null {
    return this.transitions.get(this.getKey(key)) ?? null;
  }

  set(key: unknown, transition: ViewTransition): void {
    this.transitions.set(this.getKey(key), transition);
  }

  remove(key: unknown): void {
    this.transitions.delete(this.getKey(key));
  }

  clear(): void {
    this.transitions.clear();
  }

  [Symbol.iterator](): Iterator<ViewTransition> {
    return this.transitions.values();
  }
}
