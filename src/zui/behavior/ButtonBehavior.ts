import { followPress } from "zui/behavior/followPress";
import { Behavior } from "zui/core/Behavior";
import type { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Input } from "zui/event/Input";
import { InputMode } from "zui/event/InputMode";
import type { Touch } from "zui/event/Touch";

/** Makes a button of a component: it acts when the finger is lifted, or when a key goes down. */
export class ButtonBehavior extends observed(Behavior<DataComponent>, {
  useHandCursor: true,
}) {
  focusOnPress = true;
  focusOnRelease = false;

  constructor(
    target: DataComponent | null = null,
    /** What to do in place of the target's `action`. */
    public externalAction: (() => void) | null = null,
  ) {
    super();
    this.target = target;
  }

  press(): void {
    const target = this.target!;
    if (!target.enabled) return;
    if (this.focusOnPress && !target.focused) target.focus();
    target.pressed = true;
    if (Input.mode === InputMode.KEY) this.actionTarget();
  }

  release(): void {
    const target = this.target!;
    if (!target.enabled) return;
    // A target that has the focus gets it again: this reopens a field's closed keyboard.
    if (this.focusOnRelease) target.focus();
    target.pressed = false;
    if (Input.mode !== InputMode.KEY) this.actionTarget();
  }

  actionTarget(): void {
    if (this.externalAction) this.externalAction();
    else this.target!.action();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.useHandCursor && this.isRunning) this.target!.useHandCursor = this.useHandCursor;
  }

  protected override startRunning(): void {
    this.target!.useHandCursor = this.useHandCursor;
    this.target!.touchStarted.add(this.touchStart);
  }

  protected override stopRunning(): void {
    this.target!.useHandCursor = false;
    this.target!.touchStarted.remove(this.touchStart);
  }

  private readonly touchStart = (touch: Touch) => {
    if (touch.isCaptured) return; // by an earlier listener
    this.press();
    followPress(touch, this.target!, () => this.release());
  };
}
