import { ActionInterceptorBase } from "store/api/app/action/ActionInterceptorBase";
import { ItemAction } from "store/api/item/ItemAction";
import { TItem } from "store/api/item/TItem";
import { CompanionApp } from "store/app/action/CompanionApp";
import { need } from "zinject/need";

/** Leads to the pages of items and people, and where a link leads. */
export class ItemActionInterceptor extends ActionInterceptorBase<typeof ItemAction> {
  private readonly companionApp = need(CompanionApp);

  constructor() {
    super(ItemAction);
  }

  protected intercept(action: ItemAction): void {
    if (action.name === "ShowDetail" && action.item !== TItem.NULL) this.pushData(action.item);
    if (action.name === "ShowCredit") this.pushData(action.credit);
    if (action.name === "ShowItemInfo") this.pushData(action.info);
    if (action.name === "SelectLink" && this.leadsInside(action.link.path)) this.pushPath(action.link.path);
  }

  private leadsInside(path: string): boolean {
    return path !== "" && !/^\w+:/.test(path) && !this.companionApp.owns(path);
  }
}
