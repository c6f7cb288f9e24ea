import { ProfilePromptView } from "store/account/common/large/ProfilePromptView";
import type { FormBuilder } from "zui/input/FormBuilder";
import { StringValidator } from "zui/validator/StringValidator";

/** Asks for the profile's PIN. */
export class ProfilePinAlertView extends ProfilePromptView {
  constructor() {
    super("PIN Required");
    addPin(this.builder);
    this.addButtons();
  }
}

export function addPin(builder: FormBuilder): void {
  builder
    .password("pin", "4 digit PIN", 4)
    .required("Please enter a 4 digit PIN")
    .validate(new StringValidator(/^\d{4}$/, "Your PIN must be 4 digits"))
    .keyboard("numeric")
    .autocomplete("off");
}
