/*
 * Places the button that pays beside the one that leaves, with a spinner at the right edge for
 * waiting. The owner listens to submitButton and sets its label and state; cancelButton carries
 * its own action, which goes back on phones and closes on tablets. Setting pending only switches
 * the spinner and locks neither button.
 */
import { dp } from "app/style/Styles";
import { NavigationAction } from "store/api/app/NavigationAction";
import { TAction } from "store/api/TAction";
import { FormButtonCancel } from "store/view/input/FormButtonCancel";
import { FormButtonSubmit } from "store/view/input/FormButtonSubmit";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";
import { AssetDisplay } from "zui/display/AssetDisplay";

const GAP = 10;
const leave = forBuild<NavigationAction>({ phone: NavigationAction.Back, tablet: NavigationAction.Close });

/** The buttons that pay, or leave the checkout. */
export class PaymentOptionButtonsView extends DataContainer {
  readonly submitButton = this.addComponent(new FormButtonSubmit("Purchase"));
  private readonly cancelButton = this.addComponent(new FormButtonCancel("Cancel"));
  private readonly spinner = this.addChild(new AssetDisplay("spinner-classic.png", "spin"), {
    right: forBuild({ phone: 6, tablet: 0 }),
    centerY: 0.5,
    visible: false,
  });

  constructor() {
    super();
    const { submitButton, cancelButton } = this;
    this.height = submitButton.height = cancelButton.height = dp(forBuild({ phone: 40, tablet: 34 }));
    cancelButton.data = TAction.as(leave);
    cancelButton.x = submitButton.width + GAP;
    // The build picks one of the two functions, and it is called at once. On tablets the buttons
    // keep their own widths.
    forBuild<() => void>({
      phone: () =>
        this.whenChanged(["width"], () => {
          // Both buttons share what the gap leaves, in whole units: a width of 331 gives 160 each,
          // puts the second at 170 and leaves 1 over.
          submitButton.width = cancelButton.width = Math.trunc((this.width - GAP) / 2);
          cancelButton.x = submitButton.width + GAP;
        }),
      tablet: () => undefined,
    })();
  }

  set pending(pending: boolean) {
    this.spinner.visible = pending;
  }
}
