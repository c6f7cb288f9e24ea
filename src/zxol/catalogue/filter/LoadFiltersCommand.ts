import type { ActionSequence } from "app/mvc/ActionSequence";
import { SequenceCommand } from "app/mvc/SequenceCommand";
import { FilterGroup, FilterGroupType } from "store/api/category/filter/FilterGroup";
import { Filters } from "store/api/category/filter/Filters";
import { TFilter, TSortFilter } from "store/api/category/filter/TFilter";
import { TClassification } from "store/api/item/TClassification";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { need } from "zinject/need";
import { LoadClassifications } from "zxol/catalogue/LoadClassifications";

const { ContentRating, Offer, SortField } = FilterGroupType;

export class LoadFiltersCommand extends SequenceCommand {
  private readonly loadClassifications = need(LoadClassifications);
  private readonly filters = need(Filters, "Master");

  protected override populateSequence(sequence: ActionSequence): void {
    sequence.add("Loading Classifications", () => this.loadClassifications.dispatch());
    sequence.add("Registering Filters", () => this.filters.addAll(createFilterGroups()));
  }
}

/** Creates the groups of filters. The ratings have to be loaded by then. */
export const createFilterGroups = () => [sortFields(), ratings(), offers()];

function sortFields(): FilterGroup {
  const group = new FilterGroup(SortField, "Sort By", "Default");
  group.radioMode = true;
  const add = (id: string, title: string, ascending: boolean, active = false) =>
    group.addFilter(new TSortFilter(null, id, LocaleStrings.get(title), ascending, active));
  add("Default", "sort-none", true, true);
  add("Title", "sort-alphabetical", true);
  add("Metadata/ReleaseYear", "sort-release-year", false);
  add("CreatedDate", "sort-date-added", false);
  return group;
}

function ratings(): FilterGroup {
  const group = new FilterGroup(ContentRating, "Rating");
  for (const classification of TClassification.classifications)
    group.addFilter(new TFilter(classification, String(classification.level), classification.title));
  return group;
}

function offers(): FilterGroup {
  const group = new FilterGroup(Offer, "Offers");
  for (const quality of ["SD", "HD"]) group.addFilter(new TFilter(null, quality, quality));
  return group;
}
