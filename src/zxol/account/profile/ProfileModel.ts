import type { TClassification } from "store/api/item/TClassification";
import { isText, LocalStorage } from "zdata/LocalStorage";
import { need } from "zinject/need";
import type { AccountModel } from "zxol/account/AccountModel";
import { ProfileToken } from "zxol/account/auth/Token";
import { TokenModel } from "zxol/account/auth/TokenModel";
import { DeviceModel } from "zxol/device/DeviceModel";

/** The profile, subscription and device that the catalogue is asked for. It shows only what they may see. */
export interface Ticket {
  readonly profileId: string;
  readonly subscriptionId: string;
  readonly deviceId: string;
  /** The highest rating that the profile may see; null for all. */
  readonly maxClassification: TClassification | null;
}

const ANON_ID = "anonId";
const CHARACTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

/** The tokens of the active profile. */
export class ProfileModel extends TokenModel {
  private readonly deviceModel = need(DeviceModel);
  /** Set by the account model, which needs this one. */
  accountModel!: AccountModel;

  protected readonly namespace = "zxol.account.profile.ProfileModel";

  private persistentAnonId!: LocalStorage;

  override init(): void {
    super.init();
    this.persistentAnonId = new LocalStorage(`${this.namespace}-anon`, { accepts: isText });
  }

  get profileId(): string | null {
    const [token] = this.tokens;
    return token instanceof ProfileToken ? token.profileId : null;
  }

  /** The id of a user who hasn't signed in. It is stored, and never changes. */
  get anonymousProfileId(): string {
    const { persistentAnonId } = this;
    if (!persistentAnonId.exists(ANON_ID)) {
      persistentAnonId.set(ANON_ID, genId(20));
      persistentAnonId.save();
    }
    return persistentAnonId.get(ANON_ID) as string;
  }

  /**
   * The ticket for the next request, made anew each time so that it keeps to a changed limit. A limit holds as long as
   * the profile is active, also when its tokens have run out.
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
