import type { TDataRequest } from "app/model/TDataRequest";
import type { ServiceError } from "app/mvc/ServiceError";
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
    super.categoryLoadCompleted(category, request);
    const { view, loadItemDetail } = this;
    const [article] = category.items;
    if (!(article instanceof TArticle) || article.hasDetail) {
      view.show(article instanceof TArticle ? article : null);
      return;
    }
    view.busy = true;
    const answer = loadItemDetail.dispatch(article);
    answer.ignoreFailure();
    const end = (show: () => void) => () => {
      if (category !== this.category) return;
      view.busy = false;
      show();
    };
    this.mediate(answer.completed.addOnce(end(() => view.show(article))));
    this.mediate(
      answer.failed.addOnce(
        end(() => {
          view.failed = true;
          this.categoryLoadQueue.postpone(createPageRequest(category, 0, this.pageSize), this);
        }),
      ),
    );
  }

  override categoryLoadFailed(error: ServiceError, request: TDataRequest<TCategory>): void {
    this.view.failed = true;
    super.categoryLoadFailed(error, request);
  }

  protected override get pageSize(): number {
    return 1;
  }
}
