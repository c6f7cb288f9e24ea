/*
 * Asks for a voucher code in a single required input, which a validator checks before the form
 * hands over its data. That validator also supplies the character count in the texts and the limit
 * on the input's length. Two notes beside the input show texts that the owner sets through purpose
 * and balance, and they follow the form's width.
 */
import { AccountForm, type FormFrame } from "store/account/edit/AccountForm";
import { VoucherAlphanumericCodeValidator } from "store/account/common/VoucherAlphanumericCodeValidator";
import { FormNote } from "store/purchase/form/FormNote";
import { FormDataBase } from "store/view/input/FormDataBase";
import type { FormErrorView } from "store/view/input/FormErrorView";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";

export class RedeemVoucherFormData extends FormDataBase {
  voucherCode = "";

  protected restoreDefaultValues(): void {
    this.voucherCode = "";
  }
}

/** Takes a voucher's code, and says what the voucher is for. */
export class RedeemVoucherForm extends AccountForm<RedeemVoucherFormData> {
  private readonly note = new FormNote("");
  /** Shown only if the form has a page of its own. */
  private readonly balanceNote = new FormNote("");

  constructor(page?: FormFrame, errors?: FormErrorView) {
    super(page, errors);
    const rule = new VoucherAlphanumericCodeValidator("Please provide a valid voucher code.", { count: 5 });
    const code = `${rule.minCharacters} character voucher code`;
    // With a page, the purpose stands above the input and the balance below it. Without one, the
    // purpose takes the place below, and a balance that is set stays out of sight.
    if (page) this.builder.add(this.note);
    this.builder
      .group()
      .text(
        "voucherCode",
        forBuild({ phone: "Voucher code", tablet: `Enter your ${code}` }),
        rule.maxCharacters,
      )
      .required(`Your ${code} is required`)
      .validate(rule)
      .validationLabel("Voucher Code")
      .endGroup()
      .add(page ? this.balanceNote : this.note);
  }

  /** May carry markup. */
  set purpose(text: string) {
    this.note.value = text;
  }

  /** May carry markup. */
  set balance(text: string) {
    this.balanceNote.value = text;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { paddingLeft, paddingRight } = this.layout;
    // The notes get the width between the paddings, so padding has to be set before the width to
    // count here.
    if (changed.width) this.note.width = this.balanceNote.width = this.width - paddingLeft - paddingRight;
  }
}
