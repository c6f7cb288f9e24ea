import type { Signal1 } from "zsignal/Signal";
import { Input } from "zui/event/Input";
import type { KeyAction } from "zui/event/KeyAction";
import { KeyManager } from "zui/event/KeyManager";
import type { KeyMapBase } from "zui/event/KeyMapBase";

/** One press of a key, its repeats included. */
export class Key extends Input {
  static manager = new KeyManager();

  /** 1 at the first press, then one more at each repeat. */
  pressCount = 0;

  constructor(
    readonly code: number,
    private readonly keyAction: KeyAction | null = null,
  ) {
    super();
  }

  /** Whether a key is down and repeating. */
  static get held(): boolean {
    return Key.manager.held;
  }

  static get map(): KeyMapBase | null {
    return Key.manager.map;
  }

  static get pressed(): Signal1<Key> {
    return Key.manager.pressed;
  }

  static get released(): Signal1<Key> {
    return Key.manager.released;
  }

  static isDown(code: number): boolean {
    return Key.manager.isDown(code);
  }

  static press(key: Key): void {
    Key.manager.press(key);
  }

  static release(key: Key): void {
    Key.manager.release(key);
  }

  get action(): KeyAction | null {
    return this.keyAction ?? Key.map?.get(this.code) ?? null;
  }

  override toString(): string {
    return `Key[${this.code}, ${this.action?.name}]x${this.pressCount}`;
  }
}
