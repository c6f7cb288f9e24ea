import { capitalize } from "zcore/util/Strings";

/** The messages of a profile's form: "your" speaks to the profile's owner, "their" to somebody else. */
export class ProfileInputMessages {
  constructor(readonly ownership: "your" | "their" = "your") {}

  get dayValidatorMessage(): string {
    return `Please enter a valid date for ${this.ownership} birthday`;
  }

  get monthValidatorMessage(): string {
    return `Please enter a month between 1-12 for ${this.ownership} birthday`;
  }

  get yearValidatorMessage(): string {
    return `Please enter a valid year for ${this.ownership} birthday (YYYY)`;
  }

  get profileNameRequiredMessage(): string {
    return `Please enter ${this.ownership} profile name`;
  }

  get dayRequiredMessage(): string {
    return `Please enter the date of ${this.ownership} birthday (DD)`;
  }

  get monthRequiredMessage(): string {
    return `Please enter the month of ${this.ownership} birthday (MM)`;
  }

  get yearRequiredMessage(): string {
    return `Please enter the year of ${this.ownership} birthday (YYYY)`;
  }

  get pinRequiredMessage(): string {
    return `Please enter ${this.ownership} PIN`;
  }

  get pin2RequiredMessage(): string {
    return `Please confirm ${this.ownership} PIN`;
  }

  get pinMatchMessage(): string {
    return `${capitalize(this.ownership)} pins do not match`;
  }

  get genderRequiredMessage(): string {
    return `Please enter ${this.ownership} gender`;
  }

  get detailsGroupLabel(): string {
    return `${capitalize(this.ownership)} details`;
  }

  get dobGroupLabel(): string {
    return "Date of birth";
  }

  get pinGroupLabel(): string {
    return `Choose ${this.ownership} secure PIN`;
  }

  get genderGroupLabel(): string {
    return "Gender";
  }
}
