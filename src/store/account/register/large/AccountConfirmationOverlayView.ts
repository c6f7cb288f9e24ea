import { TitledOverlayViewBase } from "store/account/common/large/TitledOverlayViewBase";
import { OutcomePanel } from "store/account/register/OutcomePanel";

export class AccountConfirmationOverlayView extends TitledOverlayViewBase {
  readonly outcome = this.content.addComponent(new OutcomePanel());

  constructor() {
    super();
    this.headingText = "Your account";
  }
}
