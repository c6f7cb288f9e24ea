import type { Outcome } from "app/mvc/ActionSequence";
import { ODataService } from "odata/ODataService";
import type { Query } from "odata/Query";
import { Login } from "store/api/account/AccountRequests";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { Authenticator } from "zxol/account/auth/Authenticator";
import { authorise } from "zxol/account/auth/authorise";
import type { Token } from "zxol/account/auth/Token";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { GetUserAccountCommand } from "zxol/account/GetUserAccountCommand";
import { GetUserProfileCommand } from "zxol/account/profile/GetUserProfileCommand";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { LoadEntitlementsCommand } from "zxol/account/rights/LoadEntitlementsCommand";
import { UserState } from "zxol/account/UserState";
import { DeviceModel } from "zxol/device/DeviceModel";
import { RefreshDevicesCommand } from "zxol/device/RefreshDevicesCommand";

const { Catalog } = TokenScope;

/** Renews tokens and sends requests for a sign-in with stored tokens before start-up reaches it. */
export class SignInAhead {
  private readonly service = need(ODataService, "Data");
  private readonly accountModel = need(AccountModel);
  private readonly profileModel = need(ProfileModel);
  private readonly deviceModel = need(DeviceModel);
  private readonly authenticator = need(Authenticator);
  private readonly userState = need(UserState);
  private readonly login = need(Login);

  /** Whether a token could not be renewed. The sign-in itself tries again, and tells the user if that fails, too. */
  private failed = false;

  /** Renews the tokens that have expired. If the service refuses one, the user is signed out. */
  renew(): void {
    this.failed = false;
    for (const renewal of this.renewals())
      renewal.failed?.add(({ refused }) => {
        this.failed = true;
        if (refused) this.userState.clear();
      });
  }

  /** Whether a token has to be renewed first. */
  get waits(): boolean {
    return this.renewals().length > 0;
  }

  /** Sends the sign-in's requests as soon as the tokens are valid, unless the sign-in has begun by then. */
  send(): void {
    if (this.failed) return;
    const [renewal] = this.renewals();
    if (renewal) renewal.completed.add(() => this.send());
    else if (this.login.answers.size === 0) this.sendRequests();
  }

  /** The renewals that are under way or needed. */
  private renewals(): Outcome[] {
    const { accountModel, profileModel, authenticator } = this;
    if (!accountModel.hasTokenWithScope(Catalog) || !profileModel.hasTokenWithScope(Catalog)) return [];
    const renewals = [authenticator.renewAccountToken(Catalog), authenticator.renewProfileToken(Catalog)];
    return renewals.filter((renewal) => renewal !== null);
  }

  private sendRequests(): void {
    const { service, accountModel, profileModel, deviceModel } = this;
    const account = accountModel.tokenWithScope(Catalog);
    const profile = profileModel.tokenWithScope(Catalog);
    if (!account || !profile) return;
    const send = (query: Query, { id }: Token) => authorise(service.createLoader(query), id).sendAhead("{}");
    send(GetUserAccountCommand.query(accountModel), account);
    send(LoadEntitlementsCommand.query(account), account);
    send(GetUserProfileCommand.query(profileModel), profile);
    if (deviceModel.rules.enabled) send(RefreshDevicesCommand.query(), account);
  }
}
