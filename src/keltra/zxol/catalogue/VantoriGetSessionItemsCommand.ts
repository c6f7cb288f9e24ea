import { GetSessionItemsCommand } from "zxol/catalogue/category/GetSessionItemsCommand";

/** What was bookmarked or watched last comes first, however often it was before. */
export class VantoriGetSessionItemsCommand extends GetSessionItemsCommand {
  protected override getOrder(): string {
    return "ModifiedDate desc";
  }
}
