import { ODataService } from "odata/ODataService";
import { ProfileSession } from "store/api/account/profile/ProfileSession";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { RightsModel } from "zxol/account/rights/RightsModel";
import { DeviceModel } from "zxol/device/DeviceModel";

/** All that the app holds about the signed-in user. */
export class UserState {
  private readonly accountModel = need(AccountModel);
  private readonly rightsModel = need(RightsModel);
  private readonly profileSession = need(ProfileSession);
  private readonly itemSessionModel = need(ItemSessionModel);
  private readonly deviceModel = need(DeviceModel);
  private readonly service = need(ODataService, "Data");

  /** Signs out, as far as this device is concerned. The service is not told. */
  clear(): void {
    this.rightsModel.clear();
    this.accountModel.clear();
    this.deviceModel.clear();
    this.deviceModel.currentDevice = null;
    this.profileSession.clear();
    this.itemSessionModel.modified();
    this.service.tries.forget();
  }
}
