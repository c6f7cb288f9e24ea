import { toCents } from "store/api/commerce/PurchaseRequest";
import type { TWallet } from "store/api/commerce/TWallet";

/**
 * Books the known payments into the wallets and out of them. Money that is in a wallet and isn't booked may come from
 * a payment whose answer was lost. All amounts are in cents.
 */
export class WalletLedger {
  /** The sum of the payments by the wallet's id. */
  private readonly booked = new Map<string, number>();
  /** The unbooked money before the first try of a payment, by its request. */
  readonly unbookedBefore = new Map<string, number>();

  /** A negative amount is spent from the wallet. */
  book(walletId: string, cents: number): void {
    this.booked.set(walletId, cents + (this.booked.get(walletId) ?? 0));
  }

  /** The wallet's credit without the booked payments. */
  getUnbooked(wallet: TWallet | null): number {
    return wallet ? toCents(wallet.credit) - (this.booked.get(wallet.id) ?? 0) : 0;
  }
}
