import { ServiceCommand } from "app/mvc/ServiceCommand";
import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { ReloadPage } from "store/api/page/PageRequests";
import type { Injects } from "zinject/Injects";
import { UserState } from "zxol/account/UserState";

export class LogoutCommand extends ServiceCommand {
  userState!: UserState;
  getAccountCredentials!: GetAccountCredentials;
  getProfileCredentials!: GetProfileCredentials;
  reloadPage!: ReloadPage | null;

  static override inject(): Injects<LogoutCommand> {
    return {
      userState: UserState,
      getAccountCredentials: GetAccountCredentials,
      getProfileCredentials: GetProfileCredentials,
      reloadPage: ReloadPage,
    };
  }

  override execute(): void {
    this.userState.clear();
    // Nobody is left to answer an open prompt.
    this.getAccountCredentials.cancel();
    this.getProfileCredentials.cancel();
    this.reloadPage?.dispatch();
    this.completed();
  }
}
