import { TDataRequest } from "app/model/TDataRequest";
import type { ActionSequence } from "app/mvc/ActionSequence";
import { CategoryType } from "store/api/category/CategoryType";
import type { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { GetSessionItems, LoadEntitledShowItems } from "zxol/catalogue/category/CategoryRequests";

export class LoadSessionItemsCommand extends ProfileCommand<TCategory> {
  private readonly request = need(TDataRequest<TCategory>);
  private readonly getSessionItems = need(GetSessionItems);
  private readonly loadEntitledShowItems = need(LoadEntitledShowItems);

  protected override addCustomSteps(sequence: ActionSequence): void {
    const { request } = this;
    const { type, itemType } = request.data!;
    if (type === CategoryType.Entitlements && itemType === ItemType.Show)
      sequence.add("Get show session items", () => this.loadEntitledShowItems.dispatch(request));
    else sequence.add("Get session items", () => this.getSessionItems.dispatch(request));
  }

  protected override execute2(): void {
    this.completed(this.request.data!);
  }
}
