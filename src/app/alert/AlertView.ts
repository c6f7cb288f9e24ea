import type { Alert } from "app/alert/Alert";
import { StackedView } from "app/layer/StackedView";
import { observed } from "zui/core/observed";
import { Focus } from "zui/event/Focus";
import { Lib } from "zui/Lib";

/** Base of the views that show an alert: dialogs, each named by its title. */
export class AlertView extends observed(StackedView, {
  /** Whether only the alert's own buttons close it. Else a tap beside it does, too. */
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

  /** Not its first input: nobody has begun to type, and the keyboard would cover what is asked. */
  override focus(): void {
    if (this.enabled) Focus.current = this;
  }

  /** A screen reader goes on from where the focus is. The page gives it to the view once it shows. */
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
    if (!element.contains(document.activeElement)) element.focus(); // else somebody types already
  };
}
