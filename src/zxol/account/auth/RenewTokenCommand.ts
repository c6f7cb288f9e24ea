import { ODataService } from "odata/ODataService";
import { Query } from "odata/Query";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { Token, type TokenRecord } from "zxol/account/auth/Token";
import { TokenBuilder } from "zxol/account/auth/TokenBuilder";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

export class RenewTokenCommand extends ODataServiceCommand<Token> {
  private readonly token = need(Token);
  private readonly service = need(ODataService, "Data");
  protected override readonly accountModel = need(AccountModel);
  private readonly profileModel = need(ProfileModel);

  private store: TokenModel | null = null;
  private holder: object | null = null;

  override execute(): void {
    const { token, accountModel, profileModel } = this;
    this.store = [accountModel, profileModel].find((store) => store.holds(token)) ?? null;
    this.holder = this.store?.holder ?? null;
    const loader = this.service.createLoader(Query.on("RefreshToken").once());
    this.loader = loader;
    loader.send({ OriginalToken: token.id });
  }

  protected override get outdated(): boolean {
    return this.store !== null && this.store.holder !== this.holder;
  }

  protected override loadCompleted(record: TokenRecord): void {
    const [token] = TokenBuilder.buildNew([record]);
    if (!token) throw new Error(`The service renews a token by an unreadable ${record.TokenType}.`);
    // Where the user has signed in anew meanwhile, that token stays.
    if (this.store?.holds(this.token)) {
      this.store.addToken(token);
      this.store.save();
    }
    this.completed(token);
  }
}
