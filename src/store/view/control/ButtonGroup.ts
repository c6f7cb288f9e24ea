import type { ToggleDataButton } from "store/view/control/ToggleDataButton";

/** Toggle buttons of which one at most is on. */
export class ButtonGroup {
  /** Keeps one button on: a second tap doesn't release it. */
  requireSelection = false;
  private readonly buttons: ToggleDataButton[] = [];
  private current: ToggleDataButton | null = null;

  get selected(): ToggleDataButton | null {
    return this.current;
  }

  /** The button that is on; null for none. A button that isn't in the group changes nothing. */
  set selected(button: ToggleDataButton | null) {
    if (button ? !this.buttons.includes(button) : this.requireSelection) return;
    if (this.current) this.current.checked = false;
    this.current = button;
    if (button) button.checked = true;
  }

  [Symbol.iterator](): Iterator<ToggleDataButton> {
    return this.buttons[Symbol.iterator]();
  }

  /** Listens to the button before all others, who then find the group up to date. */
  add(button: ToggleDataButton): void {
    this.buttons.push(button);
    button.toggleOnAction = false;
    button.actioned.addWithPriority(() => this.tap(button), 100);
    if (button.checked) this.selected = button;
  }

  clear(): void {
    this.requireSelection = false;
    this.selected = null;
    this.buttons.length = 0;
  }

  private tap(button: ToggleDataButton): void {
    if (!this.buttons.includes(button)) return;
    this.selected = button === this.current && !this.requireSelection ? null : button;
  }
}
