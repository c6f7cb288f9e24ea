import { ActionInterceptorBase } from "store/api/app/action/ActionInterceptorBase";
import { CategoryAction } from "store/api/category/CategoryAction";

export class CategoryActionInterceptor extends ActionInterceptorBase<typeof CategoryAction> {
  constructor() {
    super(CategoryAction);
  }

  protected intercept(action: CategoryAction): void {
    if (action.name === "Category") this.pushData(action.data);
    if (action.name === "CategorySelectedItem") this.pushData(action.category.items.selectedItem);
  }
}
