import type { Injects } from "zinject/Injects";
import { Command } from "zmvc/impl/Command";
import { ItemCache } from "zxol/catalogue/ItemCache";

/** The items that are held show what the former profile has done with them. */
export class ClearProfileSessionCommand extends Command {
  itemCache!: ItemCache;

  static override inject(): Injects<ClearProfileSessionCommand> {
    return { itemCache: ItemCache };
  }

  override execute(): void {
    this.itemCache.clear();
  }
}
