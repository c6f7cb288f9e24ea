import type { Results } from "odata/JsonTranscoder";
import { Query } from "odata/Query";
import { Credentials } from "store/api/account/Credentials";
import type { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import type { Token, TokenRecord } from "zxol/account/auth/Token";
import { TokenBuilder } from "zxol/account/auth/TokenBuilder";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { ProfileModel } from "zxol/account/profile/ProfileModel";

export class GetUserProfileTokenCommand extends AccountCommand<Token[]> {
  private readonly credentials = need(Credentials);
  private readonly scopes = need(Array<TokenScope>);
  private readonly profileModel = need(ProfileModel);

  private profileHolder: object | null = null;

  override execute(): void {
    this.profileHolder = this.profileModel.holder;
    super.execute();
  }

  protected override execute2(): void {
    const { data, password } = this.credentials;
    this.ask(Query.on("GetUserProfileToken"), "POST", {
      UserProfileId: (data as TProfile | null)?.id,
      Scope: this.scopes.map(({ name }) => name).join(),
      ...(password && { PinCode: password }),
    });
  }

  /** Drops the token, too, if the user has switched to yet another profile meanwhile. */
  protected override get outdated(): boolean {
    return super.outdated || this.profileHolder !== this.profileModel.holder;
  }

  protected override loadCompleted({ results }: Results<TokenRecord>): void {
    const tokens = TokenBuilder.buildNew(results);
    this.accountModel.addProfileTokens(tokens);
    this.completed(tokens);
  }
}
