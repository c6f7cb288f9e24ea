import { dp } from "app/style/Styles";
import { addBirthday } from "store/account/common/addBirthday";
import { addGender, fourDigits } from "store/account/common/fields";
import { ProfileInputMessages } from "store/account/common/ProfileInputMessages";
import { AccountForm } from "store/account/edit/AccountForm";
import { ratingOption, type TProfileFormData } from "store/account/edit/TProfileFormData";
import { TClassification } from "store/api/item/TClassification";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";
import { Text } from "zui/display/Text";
import type { CheckBox } from "zui/input/CheckBox";
import type { FormGroup } from "zui/input/FormGroup";

/**
 * Edits a profile. The primary profile also sets limits, the PIN and the payment; other profiles change only their own
 * name, birthday and gender.
 */
export class ProfileForm extends AccountForm<TProfileFormData> {
  private isPrimary: boolean | null = null;

  constructor(private readonly isNew: boolean) {
    super({ heading: isNew ? "Add New Profile" : "Edit Profile" });
  }

  override enable(): void {
    super.enable();
    this.getInputWithPath("restrictedViewing")?.invalidateProperty("enabled"); // the rating follows the box
  }

  /** Builds the inputs that the active profile may change. */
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
    const { builder } = this;
    const group = "Content Viewing Restriction";
    forBuild({ phone: () => builder.group(group), tablet: () => builder.hgroup(group) })();
    builder
      .checkbox("restrictedViewing", label)
      .select("classificationRestriction", TClassification.classifications.map(ratingOption), "Choose")
      .validationLabel("Rating Restriction")
      .size(dp(120));
    const rating = this.getInputWithPath("classificationRestriction")!;
    const row = rating.container!;
    const finish = () => {
      builder.add(new AndBelow());
      set(row.layout, { cellHeight: dp(40), cellAlignY: 0.5 });
    };
    forBuild({ phone: () => {}, tablet: finish })();
    // A rating is required only while the box is ticked.
    rating.requiredMessage = "Please select a Rating Restriction";
    this.whenTicked("restrictedViewing", (isRestricted, canChange) => {
      rating.required = isRestricted;
      rating.enabled = isRestricted && canChange;
      if (!isRestricted) rating.invalid = false;
    });
  }

  private addPurchasing(): void {
    this.builder
      .group("Enable Purchases")
      .checkbox("canPurchase", "Yes, I wish to allow purchasing from this profile");
    let payment: FormGroup | null = null;
    this.whenTicked("canPurchase", (canPurchase) => {
      if (canPurchase === (payment !== null)) return;
      if (payment) this.removeComponent(payment);
      payment = canPurchase ? this.addPayment() : null;
    });
  }

  /** Adds the choice of how to pay, set to the record's value. */
  private addPayment(): FormGroup {
    const path = "useAccountPaymentMethods";
    this.builder
      .group("Payment Methods")
      .radio(path, "Share Account Payment Options", true)
      .radio(path, "Restrict to Profile Wallet", false);
    const choice = this.getInputWithPath(path)!;
    choice.setFormData(this.data?.useAccountPaymentMethods);
    return choice.container as FormGroup;
  }

  /** Calls back now and at each change with whether the box is ticked, and whether it can be changed. */
  private whenTicked(path: string, ticked: (isTicked: boolean, canChange: boolean) => void): void {
    const box = this.getInputWithPath(path) as CheckBox;
    box.whenChanged(["data", "enabled"], () => ticked(box.data === true, box.enabled));
    ticked(false, true);
  }
}

/** The words after the rating, as in "restrict viewing to ratings PG and below". */
class AndBelow extends DataComponent {
  constructor() {
    super();
    this.width = dp(90);
    this.height = dp(20);
    this.addChild(Texts.white(Texts.b1(new Text())), { left: 0, right: 0, centerY: 0.5 }).value = "and below";
  }
}
