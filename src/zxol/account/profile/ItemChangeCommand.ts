import type { ActionSequence } from "app/mvc/ActionSequence";
import type { ServiceError } from "app/mvc/ServiceError";
import type { Query } from "odata/Query";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";

export interface ItemChange {
  readonly query: Query;
  readonly method: string;
  readonly payload: object;
}

/**
 * Base of the commands by which the active profile marks an item. Views show the change at once; if it fails, the
 * former state comes back.
 */
export abstract class ItemChangeCommand extends ProfileCommand {
  protected readonly itemSession = need(ItemSessionModel);

  protected abstract readonly item: TItem;

  private change: ItemChange | null = null;
  private shown: (() => void)[] = [];

  /** Shows the change, and returns the request for it, or null if there is nothing to do. */
  protected abstract begin(): ItemChange | null;

  /** Sets the item's entry, and restores the former one if the command fails. */
  protected show<V>(entries: Map<string, V>, value: V): void {
    const { id } = this.item;
    const before = entries.get(id);
    entries.set(id, value);
    this.shown.push(() => {
      if (entries.get(id) !== value) return; // a newer change stays
      if (before === undefined) entries.delete(id);
      else entries.set(id, before);
    });
  }

  /** Keeps the change, which the service has accepted. */
  protected settle(): void {
    this.shown = [];
    this.itemSession.modified();
    this.announce();
    this.completed();
  }

  /** The kind of the item, in the service's words. */
  protected get itemType(): string | null {
    const { type } = this.item;
    return type === ItemType.Unknown ? null : type.name.toLowerCase();
  }

  /** Shows the change once for each try, though its request may go out again with a new token. */
  protected override addCustomSteps(sequence: ActionSequence): void {
    sequence.add("Show change", () => {
      this.change = this.begin();
      if (this.change) this.announce();
    });
  }

  protected override execute2(): void {
    const { change } = this;
    if (change) this.ask(change.query, change.method, change.payload);
    else this.completed();
  }

  protected override failed(error: ServiceError): void {
    this.takeBack();
    super.failed(error);
  }

  protected override stop(): void {
    super.stop();
    this.takeBack();
  }

  private takeBack(): void {
    for (const restore of this.shown) restore();
    this.shown = [];
    this.announce();
  }

  private announce(): void {
    this.itemSession.updated.dispatch(this.item.id);
  }
}
