import type { TDataRequest } from "app/model/TDataRequest";
import { createPageRequest } from "store/api/category/CategoryPager";
import type { TCategory } from "store/api/category/TCategory";
import { LoadItemDetail } from "store/api/item/ItemRequests";
import { TArticle } from "store/api/item/TArticle";
import { CategoryMediatorBaseDefault } from "store/page/entry/CategoryMediatorBaseDefault";
import type { ArticlePageEntryView } from "store/page/entry/large/ArticlePageEntryView";
import { need } from "zinject/need";

/** Shows the first article of the list. */
export class ArticlePageEntryViewMediatorDefault extends CategoryMediatorBaseDefault<ArticlePageEntryView> {
  private readonly loadItemDetail = need(LoadItemDetail);

  override categoryLoadCompleted(category: TCategory, request?: TDataRequest<TCategory>): void {
    const { view, loadItemDetail } = this;
    const [first] = category.items;
    const article = first instanceof TArticle ? first : null;
    const show = () => {
      super.categoryLoadCompleted(category, request);
      view.show(article);
    };
    if (!article || article.hasDetail) {
      show();
      return;
    }
    view.busy = true;
    const answer = loadItemDetail.dispatch(article);
    answer.ignoreFailure();
    const isCurrent = () => category === this.category;
    this.mediate(answer.completed.addOnce(() => isCurrent() && show()));
    this.mediate(answer.failed.addOnce(() => isCurrent() && this.detailFailed(category)));
  }

  private detailFailed(category: TCategory): void {
    this.view.busy = false;
    this.view.failed = true;
    this.categoryLoadQueue.postpone(createPageRequest(category, 0, this.pageSize), this);
  }

  protected override get pageSize(): number {
    return 1;
  }
}
