import { ODataService } from "odata/ODataService";
import type { Injects } from "zinject/Injects";
import { AccountModel } from "zxol/account/AccountModel";
import { authorise } from "zxol/account/auth/authorise";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { GetUserAccountCommand } from "zxol/account/GetUserAccountCommand";
import { GetUserProfileCommand } from "zxol/account/profile/GetUserProfileCommand";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { LoadEntitlementsCommand } from "zxol/account/rights/LoadEntitlementsCommand";
import { RefreshDevicesCommand } from "zxol/device/RefreshDevicesCommand";

/** Sends for all that a sign-in with stored tokens loads, before its turn comes. */
export class SignInAhead {
  service!: ODataService;
  accountModel!: AccountModel;
  profileModel!: ProfileModel;

  static inject(): Injects<SignInAhead> {
    return { service: [ODataService, "Data"], accountModel: AccountModel, profileModel: ProfileModel };
  }

  /** Where a token has to be renewed first, everything waits for its turn. */
  send(): void {
    const { service, accountModel, profileModel } = this;
    const account = accountModel.tokenWithScope(TokenScope.Catalog);
    const profile = profileModel.tokenWithScope(TokenScope.Catalog);
    if (!account || account.expired || !profile || profile.expired) return;
    for (const [token, query] of [
      [account, GetUserAccountCommand.query(accountModel)],
      [account, LoadEntitlementsCommand.query(account)],
      [profile, GetUserProfileCommand.query(profileModel)],
      [account, RefreshDevicesCommand.query()],
    ] as const)
      authorise(service.createLoader(query), token.id).sendAhead("{}");
  }
}
