import type { ItemSession } from "store/api/account/profile/ItemSession";
import type { TItem } from "store/api/item/TItem";
import type { DataComponent } from "zui/core/DataComponent";
import { hook, type Mixin } from "zui/core/observed";

/** Has a view update when the profile has done something with its item, such as bookmark or rate it. */
export function personal<B extends Mixin<DataComponent>>(Base: B) {
  abstract class Personal extends Base {
    /** The signal that the view listens to. It tells of changes to all items. */
    private updated: ItemSession["updated"] | null = null;

    static {
      hook(this, "data", { after: (view) => view.follow() });
    }

    /** The item shown. */
    protected get item(): TItem | null {
      return this.data as TItem | null;
    }

    override addedToStage(): void {
      super.addedToStage();
      this.follow();
      this.showProfile();
    }

    /** Stops listening, since the signal would keep the view in memory. */
    override removedFromStage(): void {
      this.updated?.remove(this.itemUpdated);
      this.updated = null;
      super.removedFromStage();
    }

    /** Shows what the profile has done with the item. */
    protected abstract showProfile(): void;

    private follow(): void {
      const updated = this.root && this.item?.session?.updated;
      if (!updated || updated === this.updated) return;
      this.updated?.remove(this.itemUpdated);
      this.updated = updated;
      updated.add(this.itemUpdated);
    }

    private readonly itemUpdated = (id: string | null) => {
      if (id === null || id === this.item?.id) this.showProfile();
    };
  }
  return Personal;
}
