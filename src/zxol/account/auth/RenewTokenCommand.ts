import { Query } from "odata/Query";
import type { TryMemory } from "odata/Tries";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { Token, type TokenRecord } from "zxol/account/auth/Token";
import { TokenBuilder } from "zxol/account/auth/TokenBuilder";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

export class RenewTokenCommand extends ODataServiceCommand<Token> implements TryMemory {
  private readonly token = need(Token);
  protected override readonly accountModel = need(AccountModel);
  private readonly profileModel = need(ProfileModel);

  private store: TokenModel | null = null;
  private holder: object | null = null;

  override execute(): void {
    const { token, accountModel, profileModel } = this;
    this.store = [accountModel, profileModel].find((store) => store.holds(token)) ?? null;
    this.holder = this.store?.holder ?? null;
    const loader = this.service.createLoader(Query.on("RefreshToken").once());
    loader.tries = this;
    this.send(loader, { OriginalToken: token.id });
  }

  /** Stores the time with the token, so that a lost renewal is repeated as the same try, even after a restart. */
  timeOf(): number {
    const time = (this.token.native.renewalSent ??= Date.now());
    this.store?.save();
    return time;
  }

  opened(): void {} // the time is stored by then

  ended(): void {
    this.token.native.renewalSent = undefined;
    this.store?.save();
  }

  protected override get outdated(): boolean {
    return this.store !== null && this.store.holder !== this.holder;
  }

  protected override loadCompleted(record: TokenRecord): void {
    const [token] = TokenBuilder.buildNew([record]);
    if (!token) throw new Error(`The service renews a token by an unreadable ${record.TokenType}.`);
    // If the user has signed in anew meanwhile, the token from that sign-in stays.
    if (this.store?.holds(this.token)) {
      this.store.addToken(token);
      this.store.save();
    }
    this.completed(token);
  }
}
