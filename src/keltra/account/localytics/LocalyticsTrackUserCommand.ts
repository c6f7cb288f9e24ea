import { Localytics } from "plugin/localytics/Localytics";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";
import { AccountModel } from "zxol/account/AccountModel";

export class LocalyticsTrackUserCommand extends Command {
  static readonly AccountPrefix = "kvr-";

  private readonly accountModel = need(AccountModel);

  /** What is not known is left out. */
  override execute(): void {
    const { email, accountId, activeProfile } = this.accountModel;
    const { firstName, lastName, birthday, gender } = activeProfile ?? {};
    if (email) Localytics.setCustomerEmail(email);
    if (firstName) Localytics.setCustomerFirstName(firstName);
    if (accountId) Localytics.setCustomerId(LocalyticsTrackUserCommand.AccountPrefix + accountId);
    if (lastName) Localytics.setCustomerLastName(lastName);
    if (birthday) Localytics.setValueFor("birthday", localTime(birthday));
    if (gender) Localytics.setValueFor("gender", gender);
  }
}

/** As in "1990-03-01 00:00:00". */
function localTime(date: Date): string {
  const utc = new Date(date.getTime() - date.getTimezoneOffset() * 60_000);
  return utc.toISOString().slice(0, 19).replace("T", " ");
}
