import { ServiceCommand } from "app/mvc/ServiceCommand";
import { ReloadPage } from "store/api/page/PageRequests";
import type { Injects } from "zinject/Injects";
import { UserState } from "zxol/account/UserState";

export class LogoutCommand extends ServiceCommand {
  userState!: UserState;
  reloadPage!: ReloadPage | null;

  static override inject(): Injects<LogoutCommand> {
    return { userState: UserState, reloadPage: ReloadPage };
  }

  override execute(): void {
    this.userState.clear();
    this.reloadPage?.dispatch();
    this.completed();
  }
}
