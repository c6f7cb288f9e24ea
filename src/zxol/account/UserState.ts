import { ProfileSession } from "store/api/account/profile/ProfileSession";
import type { Injects } from "zinject/Injects";
import { AccountModel } from "zxol/account/AccountModel";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { RightsModel } from "zxol/account/rights/RightsModel";
import { DeviceModel } from "zxol/device/DeviceModel";

/** All that the app holds about whoever is signed in. */
export class UserState {
  accountModel!: AccountModel;
  rightsModel!: RightsModel;
  profileSession!: ProfileSession;
  itemSessionModel!: ItemSessionModel;
  deviceModel!: DeviceModel;

  static inject(): Injects<UserState> {
    return {
      accountModel: AccountModel,
      rightsModel: RightsModel,
      profileSession: ProfileSession,
      itemSessionModel: ItemSessionModel,
      deviceModel: DeviceModel,
    };
  }

  /** Signs out, as far as this device is concerned. The service is not told. */
  clear(): void {
    this.rightsModel.clear();
    this.accountModel.clear();
    this.deviceModel.clear();
    this.deviceModel.currentDevice = null;
    this.profileSession.clear();
    this.itemSessionModel.modified();
  }
}
