import { entity, Query } from "odata/Query";
import { AccountChanges } from "store/api/account/AccountRequests";
import type { TAccount } from "store/api/account/TAccount";
import { TAddress } from "store/api/account/TAddress";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { type AddressRecord, readAddress } from "zxol/account/GetUserAccountCommand";

export class EditAccountDetailsCommand extends AccountCommand<TAccount> {
  private readonly changes = need(AccountChanges);

  protected override readonly scope = TokenScope.Settings;
  protected override readonly properties = {
    AddressLine1: "address.addressLine1",
    AddressLine2: "address.addressLine2",
    City: "address.city",
    State: "address.state",
    Postcode: "address.postcode",
    Country: "address.country",
  };

  protected override execute2(): void {
    const account = entity("UserAccounts", this.accountModel.accountId ?? "");
    const { address, changes } = this;
    this.ask(Query.on(account), "MERGE", { Address: address, TrackUsage: changes.trackUsage });
  }

  protected override loadCompleted(): void {
    const { address, changes } = this;
    const account = this.accountModel.account!;
    if (address) account.address = readAddress(address, account.address ?? new TAddress());
    account.trackUsage = changes.trackUsage ?? account.trackUsage;
    this.completed(account);
  }

  /** The address in the service's form, where an empty text clears a field. */
  private get address(): AddressRecord | null {
    const { address } = this.changes;
    if (!address) return null;
    return {
      AddressLine1: address.addressLine1 ?? "",
      AddressLine2: address.addressLine2 ?? "",
      City: address.city ?? "",
      Country: address.country.code.toUpperCase(),
      Postcode: address.postcode ?? "",
      State: address.state ?? "",
    };
  }
}
