import { Alert } from "app/alert/Alert";
import * as prompts from "store/account/promptIds";
import { AccountAction } from "store/api/account/AccountAction";
import { Login } from "store/api/account/AccountRequests";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { StoreAction } from "store/app/action/StoreAction";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { OverlayType } from "store/view/overlay/OverlayType";
import { need } from "zinject/need";

/** Opens the account's prompts. `AccountActionInterceptor` leads to its pages. */
export class AccountActionHandler extends ActionHandlerBase<typeof AccountAction> {
  private readonly login = need(Login);
  private readonly overlayModel = need(OverlayModel);

  constructor() {
    super(AccountAction);
  }

  protected process(action: AccountAction): boolean | void {
    switch (action.name) {
      case "ShowLogin":
        this.login.dispatch();
        break;
      case "ShowAccountLogin":
        this.raise(new Alert(prompts.LOGIN, { raw: action.detail }));
        break;
      case "ShowProfileLogin":
        this.raise(new Alert(prompts.PROFILE_PIN, { raw: action.detail }));
        break;
      case "ShowProfileAuthentication":
        this.raise(new Alert(prompts.ACCOUNT_PASSWORD));
        break;
      case "ShowSwitchProfile":
        this.raise(new Alert(prompts.SWITCH_PROFILE, { raw: action.profile }));
        break;
      case "ShowLogout":
        this.raise(new Alert(prompts.LOGOUT));
        break;
      case "ShowForgotPassword":
        this.raise(new Alert(prompts.FORGOT_PASSWORD, { raw: action.email }));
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
        this.raise(new Alert(prompts.SWAP_DEVICE));
        break;
      case "ShowCurrentProfile":
      case "ShowDownloads":
        this.unavailable();
        break;
      default:
        return false;
    }
  }
}
