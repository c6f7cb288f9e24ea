import { Credentials } from "store/api/account/Credentials";
import { need } from "zinject/need";
import { LinkCommand } from "zxol/account/LinkCommand";

export class ResetPasswordCommand extends LinkCommand {
  private readonly credentials = need(Credentials);

  protected override readonly properties = { Email: "username", Password: "password" };

  override execute(): void {
    const { username: Email, password: Password } = this.credentials;
    this.ask("ChangePassword", { Email, Password });
  }
}
