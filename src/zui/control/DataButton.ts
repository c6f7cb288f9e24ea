import { Signal0 } from "zsignal/Signal";
import { followPress } from "zui/behavior/followPress";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import type { Skin } from "zui/core/Skin";
import { Input } from "zui/event/Input";
import { InputMode } from "zui/event/InputMode";
import type { Touch } from "zui/event/Touch";

/** Base of what can be tapped. It acts when the finger is lifted over it, or when a key goes down. */
export class DataButton extends DataComponent {
  focusOnPress = true;
  focusOnRelease = false;
  /** Where on the button the touch began. */
  initialX = 0;
  initialY = 0;
  private whenActioned: Signal0 | null = null;

  constructor(skin: Skin | null = null) {
    super(skin);
    this.useHandCursor = true;
    this.role = "button";
    this.element.tabIndex = 0;
    this.element.addEventListener("click", this);
    this.element.addEventListener("keydown", this);
  }

  /** Dispatched when the button acts. */
  get actioned(): Signal0 {
    return (this.whenActioned ??= new Signal0());
  }

  press(): void {
    if (!this.enabled) return;
    if (this.focusOnPress && !this.focused) this.focus();
    this.pressed = true;
    this.setState("pressed");
    if (Input.mode === InputMode.KEY) this.action();
  }

  release(): void {
    if (!this.enabled) return;
    if (this.focusOnRelease && !this.focused) this.focus();
    this.pressed = false;
    this.setState("released");
    if (Input.mode !== InputMode.KEY) this.action();
  }

  override action(): void {
    this.pressed = false;
    this.whenActioned?.dispatch();
    this.setState("actioned");
    this.bubble(ButtonEvent.BUTTON_ACTIONED);
  }

  override touchStart(touch: Touch): void {
    super.touchStart(touch);
    // A listener that has captured the touch already wants no button pressed.
    if (!this.enabled || touch.isCaptured) return;
    this.press();
    this.initialX = touch.currentX - this.rootX;
    this.initialY = touch.currentY - this.rootY;
    followPress(touch, this, () => this.release());
  }

  handleEvent(event: MouseEvent | KeyboardEvent): void {
    if (event.target !== this.element || !isTap(event)) return;
    event.preventDefault();
    if ("repeat" in event && event.repeat) return; // the key is held
    this.press();
    this.release();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.enabled) return;
    this.useHandCursor = this.enabled;
    this.setAttribute("aria-disabled", this.enabled ? null : "true");
  }
}

/** Whether the event presses a button without a finger: by a key or a screen reader. */
export function isTap(event: MouseEvent | KeyboardEvent): boolean {
  return "key" in event ? event.key === "Enter" || event.key === " " : event.detail === 0;
}
