import { ODataService } from "odata/ODataService";
import { need } from "zinject/need";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

/** Base of the commands that ask about the catalogue, as the active profile may see it. */
export abstract class CatalogueCommand<R = void> extends ODataServiceCommand<R> {
  protected override readonly service = need(ODataService, "CdnData");
  protected readonly profileModel = need(ProfileModel);
}
