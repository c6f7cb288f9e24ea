import { LinkCommand } from "zxol/account/LinkCommand";

export class ConfirmUserAccountCommand extends LinkCommand {
  override execute(): void {
    this.ask("ConfirmUserAccount", {});
  }
}
