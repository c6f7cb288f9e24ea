import { FormOverlayViewBase } from "store/account/common/large/FormOverlayViewBase";
import type { AccountFormData } from "store/account/edit/AccountFormData";
import { EditAccountForm } from "store/account/edit/EditAccountForm";

export class EditAccountOverlayView extends FormOverlayViewBase<AccountFormData> {
  constructor() {
    super(new EditAccountForm());
  }
}
