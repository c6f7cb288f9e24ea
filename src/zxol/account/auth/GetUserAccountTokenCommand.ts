import type { Results } from "odata/JsonTranscoder";
import { Query } from "odata/Query";
import { Credentials } from "store/api/account/Credentials";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { AccountToken, ProfileToken, type TokenRecord } from "zxol/account/auth/Token";
import { TokenBuilder } from "zxol/account/auth/TokenBuilder";
import type { TokenScope } from "zxol/account/auth/TokenScope";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

/** The service answers with tokens of the account and of all its profiles. Those of the current profile are kept. */
export class GetUserAccountTokenCommand extends ODataServiceCommand {
  protected readonly credentials = need(Credentials);
  protected readonly scopes = need(Array<TokenScope>);
  protected override readonly accountModel = need(AccountModel);
  protected readonly profileModel = need(ProfileModel);

  protected override readonly properties = { Email: "username", Password: "password" };

  private holder: object | null = null;

  override execute(): void {
    this.holder = this.accountModel.holder;
    this.send(this.service.createLoader(Query.on("GetUserAccountToken")), {
      Email: this.email,
      Password: this.credentials.password,
      Scope: this.scopes.map(({ name }) => name).join(),
    });
  }

  protected get email(): string {
    return this.credentials.username;
  }

  protected override get outdated(): boolean {
    return this.holder !== this.accountModel.holder;
  }

  protected override loadCompleted({ results }: Results<TokenRecord>): void {
    const { accountModel, profileModel } = this;
    const tokens = TokenBuilder.buildNew(results);
    // Without one, the sign-in would go on to wait for another sign-in.
    if (!tokens.some((token) => token instanceof AccountToken)) throw new Error("The answer has no token.");
    const profileTokens = tokens.filter((token) => token instanceof ProfileToken);
    const { knownProfile } = accountModel.storeAccountModel;
    const profileId = profileModel.profileId ?? knownProfile?.id ?? profileTokens[0]?.profileId;
    for (const token of tokens) if (token instanceof AccountToken) accountModel.addToken(token);
    for (const token of profileTokens) if (token.profileId === profileId) profileModel.addToken(token);
    accountModel.save();
    profileModel.save();
    this.completed();
  }
}
