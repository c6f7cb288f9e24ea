import { FormOverlayViewBase } from "store/account/common/large/FormOverlayViewBase";
import type { AccountForm } from "store/account/edit/AccountForm";
import { EditPinForm, ResetPinForm } from "store/account/edit/PinForms";
import type { NewPin, UpdatedPin } from "store/api/account/profile/ProfileRequests";
import { LocaleStrings } from "store/api/util/LocaleStrings";

/** Titled by what it is for, whoever's PIN it is. */
class PinOverlayView<R extends object> extends FormOverlayViewBase<R> {
  constructor(form: AccountForm<R>, title: string) {
    super(form);
    this.headingText = LocaleStrings.get(title);
  }

  override setActiveProfile(): void {}
}

export class EditPinOverlayView extends PinOverlayView<UpdatedPin> {
  constructor() {
    super(new EditPinForm(), "account-change-pin");
  }
}

export class ResetPinOverlayView extends PinOverlayView<NewPin> {
  constructor() {
    super(new ResetPinForm(), "account-reset-pin");
  }
}
