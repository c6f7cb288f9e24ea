import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { CategoryAction } from "store/api/category/CategoryAction";
import { CategoryLoadQueue } from "store/api/category/CategoryLoadQueue";
import { Filters } from "store/api/category/filter/Filters";
import { StoreAction } from "store/app/action/StoreAction";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { OverlayType } from "store/view/overlay/OverlayType";
import { need } from "zinject/need";

export class CategoryActionHandler extends ActionHandlerBase<typeof CategoryAction> {
  private readonly categoryLoadQueue = need(CategoryLoadQueue);
  private readonly overlayModel = need(OverlayModel);
  private readonly filters = need(Filters, "Master");

  constructor() {
    super(CategoryAction);
  }

  protected process(action: CategoryAction): boolean | void {
    if (action.name === "Retry") return this.categoryLoadQueue.retry();
    if (action.name !== "ShowSortFilter") return false;
    const { category } = action;
    if (category.filters.empty) this.filters.cloneInto(category.filters);
    const overlay = this.overlayModel.get(OverlayType.SortFilter);
    if (!overlay) return false;
    overlay.data = category;
    this.trigger(StoreAction.ShowOverlay(overlay));
  }
}
