import { TEntity } from "app/model/TEntity";

/** Something to pay with: a saved card or a wallet. */
export class TPaymentMethod extends TEntity {
  description = "";

  equals(other: TPaymentMethod | null): boolean {
    return other !== null && this.id !== "" && this.id === other.id;
  }
}
