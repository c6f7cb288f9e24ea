import { GetUserAccountTokenCommand as StoreGetUserAccountTokenCommand } from "zxol/account/auth/GetUserAccountTokenCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** Sends the account's email address, not the profile's, for a signed-in user, who has typed only a password. */
export class GetUserAccountTokenCommand extends StoreGetUserAccountTokenCommand {
  protected override get email(): string {
    const { account, storeAccountModel } = this.accountModel;
    if (!storeAccountModel.knownProfile) return super.email;
    const token = this.accountModel.tokenWithScope(TokenScope.Catalog);
    return token?.email ?? account?.profile?.email ?? super.email;
  }
}
