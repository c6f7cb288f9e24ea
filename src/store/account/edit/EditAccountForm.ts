import { addBirthday } from "store/account/common/addBirthday";
import { addGender, addNames, addRegion } from "store/account/common/fields";
import { AccountForm } from "store/account/edit/AccountForm";
import type { AccountFormData } from "store/account/edit/AccountFormData";
import type { DataSelectInput } from "zui/input/DataSelectInput";

/** Edits the account's details, all but the e-mail address. */
export class EditAccountForm extends AccountForm<AccountFormData> {
  constructor() {
    super({ heading: "Edit Account Details" });
    const { builder } = this;
    addNames(builder.group("Your details"), "profile.")
      .text("profile.email", "Email Address")
      .group("Your Address")
      .text("address.addressLine1", "Address Line 1")
      .autocomplete("address-line1")
      .text("address.addressLine2", "Address Line 2")
      .autocomplete("address-line2")
      .text("address.city", "Suburb")
      .autocomplete("address-level2")
      .text("address.state", "State")
      .autocomplete("address-level1");
    addRegion(builder, "address.");
    builder.hgroup("Your date of birth").requiredGroup();
    addBirthday(builder, this, "profile.");
    addGender(builder, "profile.gender");
    builder
      .group("Subscriptions")
      .checkbox("profile.marketing", "Yes, I wish to receive email promotional material")
      .endGroup();
    this.lockAddress();
  }

  override enable(): void {
    super.enable();
    this.lockAddress();
  }

  protected override updateData(record: AccountFormData): void {
    const country = this.getInputWithPath("selectedCountry") as DataSelectInput;
    country.options = record.countryOptions;
    super.updateData(record);
  }

  private lockAddress(): void {
    this.getInputWithPath("profile.email")!.enabled = false;
  }
}
