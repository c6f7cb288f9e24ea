import { birthdayFrom } from "store/account/edit/TProfileFormData";
import { Registration } from "store/api/account/AccountRequests";
import type { SelectOption } from "zui/input/SelectDisplay";

/** What a new customer fills in. */
export class StorefrontRegistrationFormData extends Registration {
  override firstName = "";
  override lastName = "";
  override email = "";
  override password = "";
  password2 = "";
  override pin = "";
  pin2 = "";
  dobDay = "";
  dobMonth = "";
  dobYear = "";
  override postcode = "";
  selectedCountry: SelectOption | null = null;
  override gender = "";
  override marketing = false;
  terms = false;

  /** The record in the form that the request takes. */
  get registration(): Registration {
    const country = { value: String(this.selectedCountry?.value) };
    return Object.assign({}, this, { birthday: birthdayFrom(this), country });
  }
}
