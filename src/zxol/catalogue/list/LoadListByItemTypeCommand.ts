import { TDataRequest } from "app/model/TDataRequest";
import type { ActionSequence } from "app/mvc/ActionSequence";
import { SequenceCommand } from "app/mvc/SequenceCommand";
import { createPageRequest } from "store/api/category/CategoryPager";
import { CategoryType } from "store/api/category/CategoryType";
import { TCategory } from "store/api/category/TCategory";
import type { TCategoryList } from "store/api/categoryList/TCategoryList";
import { ItemType } from "store/api/item/ItemType";
import type { TCredit } from "store/api/item/TCredit";
import { set } from "zcore/set";
import { need } from "zinject/need";
import { LoadSessionItemsSize } from "zxol/catalogue/category/CategoryRequests";
import { ofType } from "zxol/catalogue/category/itemsQuery";
import { isCredited } from "zxol/catalogue/category/LoadItemsFromCreditCommand";
import { GetItemCount } from "zxol/catalogue/item/ItemRequests";

const { Movie, Show, Season, Episode, Trailer } = ItemType;

export class LoadListByItemTypeCommand extends SequenceCommand<TCategoryList> {
  private readonly request = need(TDataRequest<TCategoryList>);
  private readonly getItemCount = need(GetItemCount);
  private readonly loadSessionItemsSize = need(LoadSessionItemsSize);

  private categories: TCategory[] = [];

  protected populateSequence(sequence: ActionSequence): void {
    const { native, id, type } = this.request.data!;
    this.categories = [Movie, Show, Season, Episode, Trailer].map((itemType) =>
      set(new TCategory(native, id + itemType.name, `${itemType.name}s`), { type, itemType }),
    );
    for (const category of this.categories) {
      const name = `Get count for ${category.itemType.name}`;
      if (type === CategoryType.Bookmarks)
        sequence.add(name, () => this.loadSessionItemsSize.dispatch(createPageRequest(category, 0, 0)));
      else
        sequence.add(name, () => this.getItemCount.dispatch(filterOf(category)), {
          completed: (count) => void (category.numItems = count),
        });
    }
  }

  protected override sequenceCompleted(): void {
    const list = this.request.data!;
    list.categories.clear();
    list.categories.addAll(this.categories.filter(({ numItems }) => numItems > 0));
    this.answer?.complete(list);
  }
}

function filterOf({ native, itemType }: TCategory): string {
  return [isCredited((native as TCredit).name), ...ofType(itemType)].join(" and ");
}
