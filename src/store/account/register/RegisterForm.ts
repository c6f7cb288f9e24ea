import { addBirthday } from "store/account/common/addBirthday";
import {
  addEmail,
  addGender,
  addNames,
  addNewPassword,
  addNewPin,
  addRegion,
} from "store/account/common/fields";
import { AccountForm } from "store/account/edit/AccountForm";
import { FormLinkButton } from "store/account/register/FormLinkButton";
import type { StorefrontRegistrationFormData } from "store/account/register/StorefrontRegistrationFormData";
import { TAction } from "store/api/TAction";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { dp } from "app/style/Styles";
import { StoreAction } from "store/app/action/StoreAction";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";

const pins = forBuild({
  phone: { first: "4 Digit PIN", second: "Confirm PIN" },
  tablet: { first: "Enter 4 Digit PIN", second: "Confirm 4 Digit PIN" },
});

export class RegisterForm extends AccountForm<StorefrontRegistrationFormData> {
  constructor() {
    const heading = forBuild({
      phone: "Create your account",
      tablet: "Please fill in the form below to register",
    });
    super({ heading, submit: "Register" });
    const { builder } = this;
    addNames(builder.group("Enter your details"));
    addEmail(builder, "email");
    addNewPassword(builder.group("Choose a password"), "Password");
    addNewPin(builder.group("Choose your secure PIN"), pins.first, pins.second);
    builder.hgroup(LocaleStrings.get("register-overlay-view-dob")).requiredGroup();
    addBirthday(builder, this);
    addRegion(builder.group(LocaleStrings.get("register-overlay-view-location")));
    addGender(builder);
    builder
      .group("Subscriptions")
      .checkbox("marketing", LocaleStrings.get("register-overlay-view-marketing"))
      .endGroup();
    const terms = "Terms & Conditions";
    const name = forBuild({ phone: "Terms and Conditions", tablet: "terms and conditions" });
    const link = new FormLinkButton(name, TAction.as(StoreAction.OpenTermsAndConditions));
    forBuild({ phone: () => builder.group(terms), tablet: () => builder.hgroup(terms) })();
    builder
      .checkbox("terms", "Yes, I have read and accept the")
      .required("Please accept the terms and conditions")
      .add(link)
      .endGroup();
    // On tablets the link ends the sentence that the box begins.
    const joinUp = () => set(link.container!.layout, { spacingX: 0, cellHeight: dp(28), cellAlignY: 0.5 });
    forBuild({ phone: () => {}, tablet: joinUp })();
  }

  /** Keeps an e-mail address locked that an identity provider has verified. */
  override enable(): void {
    super.enable();
    this.getInputWithPath("email")!.enabled = !this.data?.lockEmailField;
  }
}
