import type { UpdatedPassword } from "store/api/account/AccountRequests";
import { FormOverlayViewBase } from "store/account/common/large/FormOverlayViewBase";
import { EditPasswordForm } from "store/account/edit/EditPasswordForm";

export class EditPasswordOverlayView extends FormOverlayViewBase<UpdatedPassword> {
  constructor() {
    super(new EditPasswordForm());
  }
}
