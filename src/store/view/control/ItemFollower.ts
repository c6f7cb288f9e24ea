import type { ItemSession } from "store/api/account/profile/ItemSession";
import { Items } from "store/api/item/Items";
import type { TItem } from "store/api/item/TItem";

/** Tells a view when the profile has done something with the item that it shows. */
export class ItemFollower {
  private item: TItem | null = null;
  private session: ItemSession | null = null;

  constructor(private readonly update: () => void) {}

  /** Null for none: a view off the stage follows nothing, so that nothing keeps it. */
  follow(item: TItem | null): void {
    const session = Items.isNotNull(item) ? item.session : null;
    this.item = item;
    if (session === this.session) return;
    this.session?.updated.remove(this.itemUpdated);
    session?.updated.add(this.itemUpdated);
    this.session = session;
  }

  private readonly itemUpdated = (id: string | null) => {
    if (id === null || id === this.item?.id) this.update();
  };
}
