import type { Alert } from "app/alert/Alert";
import { StackedView } from "app/layer/StackedView";
import { observed } from "zui/core/observed";
import { Focus } from "zui/event/Focus";

/** Base of the views that show an alert: dialogs, each named by its title. */
export class AlertView extends observed(StackedView, {
  /** Whether only the alert's own buttons close it. Otherwise a tap beside the alert does, too. */
  requiresExplicitClose: false,
}) {
  declare data: Alert | null;

  constructor() {
    super();
    this.role = "dialog";
    this.setAttribute("aria-modal", "true");
  }

  /** Focuses the alert, not its first input: the keyboard would cover the question. */
  override focus(): void {
    if (this.enabled) Focus.current = this;
    this.awaitFocus();
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    this.ariaLabel = alert.title;
  }
}
