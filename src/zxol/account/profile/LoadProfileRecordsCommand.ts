import { entity, Query } from "odata/Query";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { PROFILE_FIELDS, type ProfileRecord } from "zxol/account/profile/SyncProfile";

export class LoadProfileRecordsCommand extends AccountCommand<readonly ProfileRecord[]> {
  protected override execute2(): void {
    const account = entity("UserAccounts", this.accountModel.accountId ?? "");
    this.ask(Query.on(account).expand("UserProfiles").select(PROFILE_FIELDS));
  }

  protected override loadCompleted(record: { readonly UserProfiles?: readonly ProfileRecord[] }): void {
    this.completed(record.UserProfiles ?? []);
  }
}
