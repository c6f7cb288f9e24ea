import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";

/** A button that is on or off, or null while that is being settled. */
export class ToggleDataButton extends observed(TouchDataButton, { checked: false as boolean | null }) {
  /** Switches the button with each tap. Otherwise its owner sets `checked`. */
  toggleOnAction = true;

  constructor() {
    super();
    this.tellState();
  }

  override action(): void {
    if (this.toggleOnAction) this.toggleState();
    super.action();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.checked) return;
    this.redraw();
    this.tellState();
  }

  /** Tells screen readers whether the button is on. */
  protected tellState(): void {
    this.setAttribute("aria-pressed", String(this.checked ?? "mixed"));
  }

  protected toggleState(): void {
    this.checked = !this.checked;
  }

  protected override redraw(): void {
    if (this.enabled && this.checked === null) this.drawPending();
    else super.redraw();
  }

  protected drawPending(): void {}
}
