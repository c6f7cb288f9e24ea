import { fourDigits } from "store/account/common/credentials";
import { dp } from "app/style/Styles";
import { addBirthday } from "store/account/common/addBirthday";
import { addGender } from "store/account/common/addGender";
import { ProfileInputMessages } from "store/account/common/ProfileInputMessages";
import { AccountForm } from "store/account/edit/AccountForm";
import { ratingOption, type TProfileFormData } from "store/account/edit/TProfileFormData";
import { TClassification } from "store/api/item/TClassification";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import type { CheckBox } from "zui/input/CheckBox";
import type { DataInput } from "zui/input/DataInput";
import type { FormGroup } from "zui/input/FormGroup";

/**
 * A profile. Whoever has the account sets its limits, its PIN and how it pays, too; others change of their own
 * profile only who they are.
 */
export class ProfileForm extends AccountForm<TProfileFormData> {
  private isPrimary: boolean | null = null;

  constructor(private readonly isNew: boolean) {
    super({ heading: isNew ? "Add New Profile" : "Edit Profile" });
  }

  /** Describes the form for the profile that is active. */
  override setActiveProfile(isPrimary: boolean): void {
    if (isPrimary === this.isPrimary) return;
    this.isPrimary = isPrimary;
    this.removeComponents();
    const messages = new ProfileInputMessages(isPrimary ? "their" : "your");
    this.addDetails(messages);
    if (isPrimary) this.addPin(messages);
    addGender(this.builder, "gender", messages.genderGroupLabel, messages.genderRequiredMessage);
    if (!isPrimary) return;
    this.addRestriction();
    this.addPurchasing();
  }

  private addDetails(messages: ProfileInputMessages): void {
    this.builder
      .group(messages.detailsGroupLabel)
      .text("firstName", "Profile Name", 20)
      .required(messages.profileNameRequiredMessage)
      .hgroup(messages.dobGroupLabel)
      .requiredGroup();
    addBirthday(this.builder, this, "", messages);
  }

  private addPin(messages: ProfileInputMessages): void {
    const { builder, isNew } = this;
    const optional = `Optionally Change ${messages.ownership} PIN (leave blank to skip)`;
    builder
      .group(isNew ? messages.pinGroupLabel : optional)
      .password("pin", "Enter 4 Digit PIN", 4)
      .validate(fourDigits)
      .keyboard("numeric");
    if (isNew) builder.required(messages.pinRequiredMessage);
    builder
      .password("pin2", "Confirm 4 Digit PIN", 4)
      .matches("pin", messages.pinMatchMessage)
      .keyboard("numeric");
    if (isNew) builder.required(messages.pin2RequiredMessage);
  }

  private addRestriction(): void {
    const label = forBuild({
      phone: "Yes, restrict up to",
      tablet: "Yes, I wish to restrict viewing to ratings",
    });
    this.builder
      .group("Content Viewing Restriction")
      .checkbox("restrictedViewing", label)
      .select("classificationRestriction", TClassification.classifications.map(ratingOption), "Choose")
      .validationLabel("Rating Restriction")
      .size(dp(120));
    const rating = this.getInputWithPath("classificationRestriction")!;
    this.whenTicked("restrictedViewing", (isRestricted) => {
      rating.enabled = rating.required = isRestricted;
      rating.requiredMessage = "Please select a Rating Restriction";
      if (!isRestricted) rating.invalid = false;
    });
  }

  private addPurchasing(): void {
    this.builder
      .group("Enable Purchases")
      .checkbox("canPurchase", "Yes, I wish to allow purchasing from this profile")
      .group("Payment Methods")
      .radio("useAccountPaymentMethods", "Share Account Payment Options", true)
      .radio("useAccountPaymentMethods", "Restrict to Profile Wallet", false);
    const payment = this.getInputWithPath("useAccountPaymentMethods")!.container as FormGroup;
    this.whenTicked("canPurchase", (canPurchase) => {
      if (!canPurchase) this.removeComponent(payment);
      else if (payment.container !== this) {
        this.addComponent(payment);
        this.getInputWithPath("useAccountPaymentMethods")!.setFormData(this.data?.useAccountPaymentMethods);
      }
    });
  }

  /** Tells now and at each change whether the box is ticked. */
  private whenTicked(path: string, ticked: (isTicked: boolean) => void): void {
    const box = this.getInputWithPath(path) as CheckBox;
    box.changed.add(({ data, enabled }: Changed<DataInput>) => {
      if (data || enabled) ticked(box.data === true);
    });
    ticked(false);
  }
}
