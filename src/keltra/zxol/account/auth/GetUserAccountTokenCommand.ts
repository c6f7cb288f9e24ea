import { GetUserAccountTokenCommand as StoreGetUserAccountTokenCommand } from "zxol/account/auth/GetUserAccountTokenCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** Who is signed in has typed a password only. The address that goes with it is the account's, not the profile's. */
export class GetUserAccountTokenCommand extends StoreGetUserAccountTokenCommand {
  protected override get email(): string {
    const { account, storeAccountModel } = this.accountModel;
    if (!storeAccountModel.knownProfile) return super.email;
    const token = this.accountModel.tokenWithScope(TokenScope.Catalog);
    return token?.email ?? account?.profile?.email ?? super.email;
  }
}
