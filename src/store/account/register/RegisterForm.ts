import { fourDigits, longPassword, validEmail } from "store/account/common/credentials";
import { addBirthday } from "store/account/common/addBirthday";
import { addGender } from "store/account/common/addGender";
import { AccountForm } from "store/account/edit/AccountForm";
import { countryOptions } from "store/account/edit/AccountFormData";
import { FormLinkButton } from "store/account/register/FormLinkButton";
import type { StorefrontRegistrationFormData } from "store/account/register/StorefrontRegistrationFormData";
import { TAction } from "store/api/TAction";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { StoreAction } from "store/app/action/StoreAction";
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
    builder
      .group("Enter your details")
      .text("firstName", "First Name")
      .required("Please enter your first name")
      .autocomplete("given-name")
      .text("lastName", "Last Name")
      .required("Please enter your last name")
      .autocomplete("family-name")
      .text("email", "Email Address")
      .required("Please enter your email address")
      .validate(validEmail)
      .autocomplete("email")
      .group("Choose a password")
      .password("password", "Password")
      .required("Please enter a password")
      .validate(longPassword)
      .autocomplete("new-password")
      .password("password2", "Confirm Password")
      .required("Please confirm your password")
      .matches("password", "Your passwords do not match")
      .autocomplete("new-password")
      .group("Choose your secure PIN")
      .password("pin", pins.first, 4)
      .required("Please enter PIN")
      .validate(fourDigits)
      .validationLabel("Pin")
      .keyboard("numeric")
      .autocomplete("off")
      .password("pin2", pins.second, 4)
      .required("Please confirm your PIN")
      .matches("pin", "Your pins do not match")
      .autocomplete("off");
    builder.hgroup(LocaleStrings.get("register-overlay-view-dob")).requiredGroup();
    addBirthday(builder, this);
    builder
      .group(LocaleStrings.get("register-overlay-view-location"))
      .text("postcode", "Post Code")
      .required("Please enter your post code")
      .autocomplete("postal-code")
      .select("selectedCountry", countryOptions, "Please select a country")
      .required("Please select your country")
      .validationLabel("Country");
    addGender(builder);
    builder
      .group("Subscriptions")
      .checkbox("marketing", LocaleStrings.get("register-overlay-view-marketing"))
      .group("Terms & Conditions")
      .checkbox("terms", "Yes, I have read and accept the")
      .required("Please accept the terms and conditions")
      .add(new FormLinkButton("Terms and Conditions", TAction.as(StoreAction.OpenTermsAndConditions)))
      .endGroup();
  }

  /** An address that somebody vouches for is known to be the customer's, and stays as it is. */
  override enable(): void {
    super.enable();
    this.getInputWithPath("email")!.enabled = !this.data?.lockEmailField;
  }
}
