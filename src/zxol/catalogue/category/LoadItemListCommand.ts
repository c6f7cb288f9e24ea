import { TDataRequest } from "app/model/TDataRequest";
import type { ActionSequence } from "app/mvc/ActionSequence";
import { SequenceCommand } from "app/mvc/SequenceCommand";
import type { Query } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { need } from "zinject/need";
import type { Ticket } from "zxol/account/profile/ProfileModel";
import { LoadItemListContent, LoadItemListDetails } from "zxol/catalogue/category/CategoryRequests";
import { askForPage } from "zxol/catalogue/category/ItemsPage";
import { LoadItemListContentCommand } from "zxol/catalogue/category/LoadItemListContentCommand";
import { LoadItemListDetailsCommand } from "zxol/catalogue/category/LoadItemListDetailsCommand";

export class LoadItemListCommand extends SequenceCommand<TCategory> {
  private readonly request = need(TDataRequest<TCategory>);
  private readonly loadItemListDetails = need(LoadItemListDetails);
  private readonly loadItemListContent = need(LoadItemListContent);

  /**
   * The requests of a list's first load, which may be sent ahead. `pageSize` is that of the view that will show the
   * list.
   */
  static queries(category: TCategory, pageSize: number, ticket: Ticket): Query[] {
    const entries = LoadItemListContentCommand.query(category, 0);
    return [
      LoadItemListDetailsCommand.query(category, ticket),
      askForPage(entries, ticket, { page: 0, pageSize }),
    ];
  }

  protected populateSequence(sequence: ActionSequence): void {
    const { request, loadItemListDetails, loadItemListContent } = this;
    const category = request.data!;
    // A page that takes its title from the list has loaded the details already.
    const { data } = (category.native ?? {}) as { data?: unknown };
    if (!category.hasLoaded && !data)
      sequence.add("Load List Metadata", () => loadItemListDetails.dispatch(category));
    sequence.add("Load List", () => loadItemListContent.dispatch(request));
  }

  protected override sequenceCompleted(): void {
    this.answer?.complete(this.request.data!);
  }
}
