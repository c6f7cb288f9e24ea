import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import type { ResponderSignal } from "app/mvc/ResponderSignal";
import { AccountAction } from "store/api/account/AccountAction";
import { GetAccountCredentials, Login } from "store/api/account/AccountRequests";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { StoreAction } from "store/app/action/StoreAction";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { OverlayType } from "store/view/overlay/OverlayType";
import { need } from "zinject/need";

/** Opens the account's prompts. Its pages are the interceptor's. */
export class AccountActionHandler extends ActionHandlerBase<typeof AccountAction> {
  private readonly login = need(Login);
  private readonly getAccountCredentials = need(GetAccountCredentials);
  private readonly getProfileCredentials = need(GetProfileCredentials);
  private readonly overlayModel = need(OverlayModel);
  private readonly alertModel = need(AlertModel);

  constructor() {
    super(AccountAction);
  }

  protected process(action: AccountAction): void {
    switch (action.name) {
      case "ShowLogin":
        this.login.dispatch();
        break;
      case "ShowAccountLogin":
        this.prompt(9001, this.getAccountCredentials, action.detail);
        break;
      case "ShowProfileLogin":
        this.prompt(9004, this.getProfileCredentials, action.detail);
        break;
      case "ShowProfileAuthentication":
        this.prompt(9008, this.getAccountCredentials);
        break;
      case "ShowSwitchProfile":
        this.prompt(9003, this.getProfileCredentials, action.profile);
        break;
      case "ShowLogout":
        this.raise(new Alert(9002));
        break;
      case "ShowForgotPassword":
        this.raise(new Alert(9006, { raw: action.email }));
        break;
      case "ShowSignup":
        this.trigger(AccountAction.ShowRegister);
        break;
      case "ShowRegistrationPending": {
        const overlay = this.overlayModel.get(OverlayType.RegistrationPending);
        if (overlay) this.trigger(StoreAction.ShowOverlay(overlay));
        break;
      }
      case "SwapRegisteredDevice":
        this.raise(new Alert(9009));
        break;
      case "ShowCurrentProfile":
      case "ShowDownloads":
        this.unavailable();
        break;
      default:
    }
  }

  /** A question that no view can put has its answer: whoever waits for it goes on without. */
  private prompt(id: number, request: ResponderSignal, raw?: unknown): void {
    if (this.alertModel.get(id)?.view) {
      this.raise(new Alert(id, { raw }));
      return;
    }
    request.cancel();
    this.unavailable();
  }
}
