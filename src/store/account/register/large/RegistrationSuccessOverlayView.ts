import { TitledOverlayViewBase } from "store/account/common/large/TitledOverlayViewBase";
import { confirmYourself } from "store/account/register/confirmYourself";
import { OutcomePanel } from "store/account/register/OutcomePanel";

export class RegistrationSuccessOverlayView extends TitledOverlayViewBase {
  constructor() {
    super();
    this.headingText = "Your account";
    this.content.addComponent(new OutcomePanel()).show(confirmYourself);
  }
}
