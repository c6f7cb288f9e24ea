import { Logout } from "store/api/account/AccountRequests";
import type { LogoutAlertView } from "store/account/login/large/LogoutAlertView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class LogoutAlertViewMediator extends Mediator<LogoutAlertView> {
  private readonly logout = need(Logout);

  override onRegister(): void {
    const alert = this.view.data;
    if (!alert) return;
    alert.actioned = (_alert, { type }) => {
      alert.close?.();
      if (type.name === "OK") this.logout.dispatch();
    };
  }
}
