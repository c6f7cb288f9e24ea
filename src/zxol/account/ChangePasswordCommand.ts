import type { ActionSequence, Outcome } from "app/mvc/ActionSequence";
import { Query } from "odata/Query";
import { UpdatedPassword } from "store/api/account/AccountRequests";
import { Credentials } from "store/api/account/Credentials";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

export class ChangePasswordCommand extends AccountCommand {
  private readonly newPassword = need(UpdatedPassword);

  protected readonly scope = TokenScope.Settings;
  protected override readonly properties = { Email: "username", Password: "password" };

  protected override acquireToken(): Outcome | null {
    return this.accountModel.active ? null : this.authenticator.needAccountToken(TokenScope.Catalog);
  }

  /** The form has asked for the old password, and proves it now. */
  protected override addCustomSteps(sequence: ActionSequence): void {
    sequence.add("Get account token", () =>
      this.authenticator.tryPassword(this.scope, new Credentials(this.email, this.newPassword.oldPassword)),
    );
  }

  protected override execute2(): void {
    const { email: Email, newPassword } = this;
    this.ask(Query.on("ChangePassword"), "POST", { Email, Password: newPassword.password });
  }

  protected override loadCompleted(): void {
    this.completed();
  }

  /** The account's own is its primary profile's. */
  private get email(): string {
    return this.accountModel.account?.profile?.email ?? this.accountModel.email ?? "";
  }
}
