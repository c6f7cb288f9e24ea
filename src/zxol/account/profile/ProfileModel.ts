import { LocalStorage } from "zdata/LocalStorage";
import type { AccountModel } from "zxol/account/AccountModel";
import { ProfileToken } from "zxol/account/auth/Token";
import { TokenModel } from "zxol/account/auth/TokenModel";

const ANON_ID = "anonId";
const CHARACTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

/** The tokens of the active profile. */
export class ProfileModel extends TokenModel {
  /** Sets itself. */
  accountModel!: AccountModel;

  protected readonly namespace = "zxol.account.profile.ProfileModel";

  private persistentAnonId!: LocalStorage;

  override init(): void {
    super.init();
    this.persistentAnonId = new LocalStorage(`${this.namespace}-anon`);
  }

  get profileId(): string | null {
    const [token] = this.tokens;
    return token instanceof ProfileToken ? token.profileId : null;
  }

  /** Names whoever uses the app without signing in; stays the same for good. */
  get anonymousProfileId(): string {
    const { persistentAnonId } = this;
    if (!persistentAnonId.exists(ANON_ID)) {
      persistentAnonId.set(ANON_ID, genId(20));
      persistentAnonId.save();
    }
    return persistentAnonId.get(ANON_ID) as string;
  }
}

function genId(length: number): string {
  const numbers = crypto.getRandomValues(new Uint32Array(length));
  return Array.from(numbers, (number) => CHARACTERS.charAt(number % CHARACTERS.length)).join("");
}
