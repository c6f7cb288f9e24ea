import { Credentials } from "store/api/account/Credentials";
import type { Injects } from "zinject/Injects";
import { LinkCommand } from "zxol/account/LinkCommand";

export class ResetPasswordCommand extends LinkCommand {
  credentials!: Credentials;

  protected override readonly properties = { Email: "username", Password: "password" };

  static override inject(): Injects<ResetPasswordCommand> {
    return { credentials: Credentials };
  }

  override execute(): void {
    const { username: Email, password: Password } = this.credentials;
    this.ask("ChangePassword", { Email, Password });
  }
}
