import { GetSessionItemsCommand } from "zxol/catalogue/category/GetSessionItemsCommand";

/** Puts the items first that were last bookmarked or watched, even if that wasn't for the first time. */
export class VantoriGetSessionItemsCommand extends GetSessionItemsCommand {
  protected override getOrder(): string {
    return "ModifiedDate desc";
  }
}
