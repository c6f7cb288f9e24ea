import { capitalize } from "zcore/util/Strings";

/** The messages of a profile's form: "your" speaks to the profile's owner, "their" to somebody else. */
export class ProfileInputMessages {
  /** @param enter the first words of the messages about the birthday */
  constructor(
    public ownership: "your" | "their" = "your",
    private readonly enter = "Please enter ",
  ) {}

  get dayValidatorMessage(): string {
    return `${this.enter} a valid date for ${this.ownership} birthday`;
  }

  get monthValidatorMessage(): string {
    return `${this.enter} a month between 1-12 for ${this.ownership} birthday`;
  }

  get yearValidatorMessage(): string {
    return `${this.enter} a valid year for ${this.ownership} birthday (YYYY)`;
  }

  get profileNameRequiredMessage(): string {
    return `Please enter ${this.ownership} profile name`;
  }

  get dayRequiredMessage(): string {
    return `${this.enter} the date of ${this.ownership} birthday (DD)`;
  }

  get monthRequiredMessage(): string {
    return `${this.enter} the month of ${this.ownership} birthday (MM)`;
  }

  get yearRequiredMessage(): string {
    return `${this.enter} the year of ${this.ownership} birthday (YYYY)`;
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
