import { TDataRequest } from "app/model/TDataRequest";
import type { Answer } from "app/mvc/Answer";
import type { Results } from "odata/JsonTranscoder";
import { Query, quote } from "odata/Query";
import { CategoryType } from "store/api/category/CategoryType";
import { Filters } from "store/api/category/filter/Filters";
import { TCategory } from "store/api/category/TCategory";
import type { TCategoryList } from "store/api/categoryList/TCategoryList";
import { set } from "zcore/set";
import { capitalize } from "zcore/util/Strings";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { ofType } from "zxol/catalogue/category/itemsQuery";
import { FilterFormatter } from "zxol/catalogue/filter/FilterFormatter";
import { GetItemCount } from "zxol/catalogue/item/ItemRequests";

interface GroupRecord {
  /** The genre, the letter or the keyword. */
  readonly Id: string;
  readonly count: number;
}

export class LoadListCommand extends CatalogueCommand<TCategoryList> {
  private readonly request = need(TDataRequest<TCategoryList>);
  private readonly masterFilters = need(Filters, "Master");
  private readonly getItemCount = need(GetItemCount);

  private counting: Answer<number> | null = null;

  private get list(): TCategoryList {
    return this.request.data!;
  }

  override execute(): void {
    const { id, type, itemType } = this.list;
    const names: Partial<Record<string, string>> = { Genres: "Genres", Alphabetical: "TitleGroupKey" };
    const query = Query.on("GetLists").parameter("type", quote(names[type.name] ?? id));
    if (ofType(itemType).length > 0) query.parameter("itemType", quote(itemType.name.toLowerCase()));
    this.load(query);
  }

  protected override stop(): void {
    super.stop();
    this.counting?.cancel();
  }

  protected override loadCompleted({ results }: Results<GroupRecord>): void {
    const { list } = this;
    const groups = list.type === CategoryType.Alphabetical ? lettersFirst(results) : results;
    const categories = groups.map((group) => this.createCategory(group));
    list.categories.clear();
    list.categories.addAll(categories);
    const [filter] = ofType(list.itemType);
    if (filter && list.numUniqueItems === null) this.countItems(filter);
    else this.completed(list);
  }

  /** Counts the items of the whole list, which does without the number if the service can't say it. */
  private countItems(filter: string): void {
    const { list } = this;
    this.counting = this.getItemCount.dispatch(filter);
    this.counting.completed.addOnce((count) => (list.numUniqueItems = count));
    this.counting.finally(() => this.completed(list));
  }

  private createCategory(group: GroupRecord): TCategory {
    const { type, itemType } = this.list;
    const category = set(new TCategory(group, group.Id, capitalize(group.Id)), { type, itemType });
    category.virtualItems.resize(group.count);
    this.masterFilters.cloneInto(category.filters);
    FilterFormatter.updateDefaultSortFilter(category.filters, "CreatedDate");
    FilterFormatter.removeUnusedFilterGroups(category);
    return category;
  }
}

/** Sorts the letters, and puts digits and signs after them. */
function lettersFirst(groups: readonly GroupRecord[]): GroupRecord[] {
  const isLetter = ({ Id }: GroupRecord) => /[a-z]/i.test(Id);
  const letters = groups.filter(isLetter).sort((a, b) => (a.Id < b.Id ? -1 : 1));
  return [...letters, ...groups.filter((group) => !isLetter(group))];
}
