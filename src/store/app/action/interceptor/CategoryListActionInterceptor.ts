import { ActionInterceptorBase } from "store/api/app/action/ActionInterceptorBase";
import { CategoryListAction } from "store/api/categoryList/CategoryListAction";

export class CategoryListActionInterceptor extends ActionInterceptorBase<typeof CategoryListAction> {
  constructor() {
    super(CategoryListAction);
  }

  protected intercept({ data }: CategoryListAction): void {
    this.pushData(data);
  }
}
