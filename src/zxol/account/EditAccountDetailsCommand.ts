import type { ActionSequence } from "app/mvc/ActionSequence";
import { entity, Query } from "odata/Query";
import { AccountChanges } from "store/api/account/AccountRequests";
import type { TAccount } from "store/api/account/TAccount";
import { need } from "zinject/need";
import { GetAddress } from "zxol/account/AccountRequests";
import { type AddressRecord, readAddress, writeAddress } from "zxol/account/addresses";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** What can change, by the service's names. */
type Payload = Record<Capitalize<Exclude<keyof AccountChanges, "profile">>, unknown>;

export class EditAccountDetailsCommand extends AccountCommand<TAccount> {
  private readonly changes = need(AccountChanges);
  private readonly getAddress = need(GetAddress);

  protected override readonly scope = TokenScope.Settings;
  protected override readonly properties = {
    AddressLine1: "address.addressLine1",
    AddressLine2: "address.addressLine2",
    City: "address.city",
    State: "address.state",
    Postcode: "address.postcode",
    Country: "address.country",
  };

  /** The whole address to save: the stored one, which another device may have changed, with the user's changes. */
  private address: AddressRecord | undefined;

  protected override addCustomSteps(sequence: ActionSequence): void {
    const { address } = this.changes;
    if (!address) return;
    sequence.add("Loading address", () => this.getAddress.dispatch(), {
      completed: (stored) => (this.address = writeAddress(Object.assign(stored, address))),
    });
  }

  protected override execute2(): void {
    const account = entity("UserAccounts", this.accountModel.accountId ?? "");
    const payload: Payload = { Address: this.address, TrackUsage: this.changes.trackUsage };
    this.ask(Query.on(account), "MERGE", payload);
  }

  protected override loadCompleted(): void {
    const { address, accountModel } = this;
    const { profile: _profile, ...changes } = this.changes;
    const saved = address && { address: readAddress(address) };
    this.completed(Object.assign(accountModel.account!, changes, saved));
  }
}
