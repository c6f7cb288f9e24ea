import type { HitValue } from "ga/ecommerce/Product";
import { type Hit, HitBuilder, type HitFields } from "ga/hits/HitBuilder";
import { ParameterType } from "ga/ParameterType";

/** A sale: a hit of its own, and one for each thing sold. */
export class BasicTransaction {
  private readonly transaction: HitBuilder<"Transaction">;
  private readonly items: HitBuilder<"Item">[] = [];

  constructor(transactionId: string) {
    this.transaction = new HitBuilder("Transaction", { transactionId });
  }

  /** Sets fields of the sale, and in its items those that they share. */
  fill(fields: HitFields<"Transaction">): this {
    this.transaction.fill(fields);
    for (const item of this.items) this.share(item);
    return this;
  }

  addItem(
    name: string | null,
    price: HitValue | null = null,
    quantity: HitValue | null = null,
    code: HitValue | null = null,
    category: HitValue | null = null,
  ): void {
    if (name === null) throw new Error("Error: Transaction item must have a name!");
    const item = new HitBuilder("Item", { name, price, quantity, code, category });
    this.share(item);
    this.items.push(item);
  }

  getPayloadMaps(): Hit[] {
    return [this.transaction, ...this.items].map((builder) => builder.build());
  }

  private share(item: HitBuilder<"Item">): void {
    for (const parameter of [ParameterType.TransactionId, ParameterType.CurrencyCode])
      item.set(parameter, this.transaction.get(parameter));
  }
}
