import { ProfilePromptView } from "store/account/common/large/ProfilePromptView";
import type { FormBuilder } from "zui/input/FormBuilder";
import { StringValidator } from "zui/validator/StringValidator";

const DIGITS = 4;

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
    .password("pin", `${DIGITS} digit PIN`, DIGITS)
    .required(`Please enter a ${DIGITS} digit PIN`)
    .validate(new StringValidator(new RegExp(`^\\d{${DIGITS}}$`), `Your PIN must be ${DIGITS} digits`))
    .keyboard("numeric")
    .autocomplete("off");
}
