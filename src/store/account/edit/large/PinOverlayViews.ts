import { FormOverlayViewBase } from "store/account/common/large/FormOverlayViewBase";
import { EditPinForm, ResetPinForm } from "store/account/edit/PinForms";
import type { NewPin, UpdatedPin } from "store/api/account/profile/ProfileRequests";
import { LocaleStrings } from "store/api/util/LocaleStrings";

export class EditPinOverlayView extends FormOverlayViewBase<UpdatedPin> {
  constructor() {
    super(new EditPinForm(), LocaleStrings.get("account-change-pin"));
  }
}

export class ResetPinOverlayView extends FormOverlayViewBase<NewPin> {
  constructor() {
    super(new ResetPinForm(), LocaleStrings.get("account-reset-pin"));
  }
}
