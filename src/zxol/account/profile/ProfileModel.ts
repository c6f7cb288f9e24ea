import type { TClassification } from "store/api/item/TClassification";
import { LocalStorage } from "zdata/LocalStorage";
import { need } from "zinject/need";
import type { AccountModel } from "zxol/account/AccountModel";
import { ProfileToken } from "zxol/account/auth/Token";
import { TokenModel } from "zxol/account/auth/TokenModel";
import { DeviceModel } from "zxol/device/DeviceModel";

/** For whom the catalogue is asked: it shows what these may see. */
export interface Ticket {
  readonly profileId: string;
  readonly subscriptionId: string;
  readonly deviceId: string;
  /** The strictest rating they may see; null for all. */
  readonly maxClassification: TClassification | null;
}

const ANON_ID = "anonId";
const CHARACTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

/** The tokens of the active profile. */
export class ProfileModel extends TokenModel {
  private readonly deviceModel = need(DeviceModel);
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

  /**
   * Read from the present state each time: the next request already keeps to a changed limit. A limit holds as long
   * as the profile is active, also when its tokens have run out.
   */
  get ticket(): Ticket {
    const { accountModel, profileId } = this;
    const [token] = this.tokens;
    return {
      profileId: profileId ?? this.anonymousProfileId,
      subscriptionId: (profileId && accountModel.subscriptionId) ?? "",
      deviceId: token?.deviceId ?? this.deviceModel.deviceType ?? "",
      maxClassification: accountModel.currentProfile?.maxClassification ?? null,
    };
  }
}

function genId(length: number): string {
  const numbers = crypto.getRandomValues(new Uint32Array(length));
  return Array.from(numbers, (number) => CHARACTERS.charAt(number % CHARACTERS.length)).join("");
}
