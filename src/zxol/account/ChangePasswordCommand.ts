import type { ActionSequence, Outcome } from "app/mvc/ActionSequence";
import { UpdatedPassword } from "store/api/account/AccountRequests";
import { Credentials } from "store/api/account/Credentials";
import { need } from "zinject/need";
import { SecretCommand } from "zxol/account/auth/SecretCommand";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import { TokenScope } from "zxol/account/auth/TokenScope";

export class ChangePasswordCommand extends SecretCommand {
  private readonly newPassword = need(UpdatedPassword);

  protected readonly operation = "ChangePassword";
  protected override readonly properties = { Email: "username", Password: "password" };

  protected get tokenModel(): TokenModel {
    return this.accountModel;
  }

  protected needToken(): Outcome | null {
    return this.authenticator.needAccountToken(this.scope);
  }

  protected override acquireToken(): Outcome | null {
    return this.accountModel.active ? null : this.authenticator.needAccountToken(TokenScope.Catalog);
  }

  /** Proves the old password, which the form has asked for. */
  protected override addCustomSteps(sequence: ActionSequence): void {
    sequence.add("Get account token", () =>
      this.mayBeDone ? null : this.tryPassword(this.newPassword.oldPassword),
    );
  }

  protected tryNew(): Outcome {
    return this.tryPassword(this.newPassword.password);
  }

  protected get payload(): object {
    return { Email: this.email, Password: this.newPassword.password };
  }

  private tryPassword(password: string): Outcome {
    return this.authenticator.tryPassword(this.scope, new Credentials(this.email, password));
  }

  /** The account's email address is that of its primary profile. */
  private get email(): string {
    return this.accountModel.account?.profile?.email ?? this.accountModel.email ?? "";
  }
}
