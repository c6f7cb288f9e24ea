import type { Alert } from "app/alert/Alert";
import { StackedView } from "app/layer/StackedView";
import { observed } from "zui/core/observed";
import { Focus } from "zui/event/Focus";
import { Lib } from "zui/Lib";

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
    this.element.tabIndex = -1;
    this.setStyle("outline", "none"); // it has the focus to be read out, not to be pressed
  }

  /** Focuses the alert, not its first input: the keyboard would cover the question. */
  override focus(): void {
    if (this.enabled) Focus.current = this;
  }

  /** Moves the page's focus to the alert once it shows, so that a screen reader goes on from there. */
  override transitionInCompleted(): void {
    Lib.frameEntered.addOnce(this.takeFocus);
  }

  override removedFromStage(): void {
    Lib.frameEntered.remove(this.takeFocus);
    super.removedFromStage();
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    this.ariaLabel = alert.title;
  }

  private readonly takeFocus = () => {
    const { element } = this;
    if (!element.contains(document.activeElement)) element.focus(); // else the user types already
  };
}
