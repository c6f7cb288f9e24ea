import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";
import { ItemCache } from "zxol/catalogue/ItemCache";

/** The items that are held show what the former profile has done with them. */
export class ClearProfileSessionCommand extends Command {
  private readonly itemCache = need(ItemCache);

  override execute(): void {
    this.itemCache.clear();
  }
}
