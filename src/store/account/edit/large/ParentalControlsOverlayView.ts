import { dp } from "app/style/Styles";
import { TitledOverlayViewBase } from "store/account/common/large/TitledOverlayViewBase";
import { MARGIN } from "store/account/edit/AccountForm";
import { NotAvailableView } from "store/account/edit/common/NotAvailableView";
import { DataContainer } from "zui/core/DataContainer";

export class ParentalControlsOverlayView extends TitledOverlayViewBase {
  constructor() {
    super();
    const body = this.content.addComponent(new DataContainer(), { left: 0, right: 0, height: dp(380) });
    body.addComponent(new NotAvailableView("Parental Controls"), { left: MARGIN, right: MARGIN });
  }
}
