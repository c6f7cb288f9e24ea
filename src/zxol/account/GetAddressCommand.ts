import { entity, Query } from "odata/Query";
import type { TAddress } from "store/api/account/TAddress";
import { type AddressRecord, readAddress } from "zxol/account/addresses";
import { AccountCommand } from "zxol/account/auth/AccountCommand";

export class GetAddressCommand extends AccountCommand<TAddress> {
  protected override execute2(): void {
    const account = entity("UserAccounts", this.accountModel.accountId ?? "");
    this.ask(Query.on(account).expand("Address").select("Address"));
  }

  protected override loadCompleted({ Address }: { Address?: AddressRecord | null }): void {
    // An empty address in place of a missing one would be saved over the stored one.
    if (Address === undefined) throw new Error("The answer has no address.");
    this.completed(readAddress(Address ?? {}));
  }
}
