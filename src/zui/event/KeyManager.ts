import { Timer } from "zcore/util/Timer";
import { Signal1 } from "zsignal/Signal";
import { Node } from "zui/core/Node";
import { Input } from "zui/event/Input";
import { InputMode } from "zui/event/InputMode";
import type { Key } from "zui/event/Key";
import type { KeyMapBase } from "zui/event/KeyMapBase";

/** Announces keys, and repeats the one that is held. Keys come in through `press` and `release`. */
export class KeyManager {
  held = false;
  map: KeyMapBase | null = null;
  /** Milliseconds until the first repeat, and between the later ones. */
  holdDelay = 600;
  holdInterval = 200;
  readonly pressed = new Signal1<Key>();
  readonly released = new Signal1<Key>();

  private current: Key | null = null;
  private pressCount = 0;
  /** Whether the keyboard itself repeats the key: else it is repeated only once here. */
  private repeated = false;
  private timer: Timer | null = null;

  isDown(code: number): boolean {
    return this.current?.code === code;
  }

  press(key: Key): void {
    if (this.current?.code === key.code) {
      this.repeated = true;
      return;
    }
    if (this.current) this.release(this.current);
    this.held = false;
    this.current = key;
    this.pressCount = 0;
    this.repeated = false;
    this.dispatchPress(key);
    Node.validator.validate();
  }

  release(key: Key): void {
    if (this.current?.code !== key.code) return;
    this.dispatchRelease(key);
    Node.validator.validate();
  }

  resetTimer(): void {
    this.timer?.stop();
    this.timer = null;
  }

  protected dispatchPress(key: Key): void {
    this.pressCount++;
    this.held = this.pressCount > 1;
    key.pressCount = this.pressCount;
    key.isCaptured = false;
    Input.setMode(InputMode.KEY);
    this.pressed.dispatch(key);
    this.resetTimer();
    if (this.current !== key) return; // a listener has released the key
    if (this.pressCount === 1) this.repeatAfter(this.holdDelay, key);
    else if (this.repeated) this.repeatAfter(this.holdInterval, key);
  }

  protected dispatchRelease(key: Key): void {
    this.held = false;
    this.current = null;
    this.pressCount = 0;
    this.released.dispatch(key);
    this.resetTimer();
  }

  private repeatAfter(delay: number, key: Key): void {
    this.timer = Timer.runOnce(() => this.dispatchPress(key), delay);
  }
}
