import { ODataService } from "odata/ODataService";
import { Query } from "odata/Query";
import { need } from "zinject/need";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";
import { addDevice } from "zxol/util/addTicket";
import { readCount } from "zxol/util/readCount";

export class GetItemCountCommand extends ODataServiceCommand<number> {
  private readonly filter = need(String);
  protected override readonly service = need(ODataService, "CdnData");
  private readonly profileModel = need(ProfileModel);

  override execute(): void {
    const query = addDevice(Query.on("Items").count(), this.profileModel.ticket);
    this.loader = this.service.createTextLoader(this.filter ? query.filter(this.filter) : query);
    this.loader.load();
  }

  protected override loadCompleted(count: string): void {
    this.completed(readCount(count));
  }
}
