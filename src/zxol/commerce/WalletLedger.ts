import { toCents } from "store/api/commerce/PurchaseRequest";
import type { TWallet } from "store/api/commerce/TWallet";

/**
 * Books what is paid into the wallets and out of them. What else a wallet holds may have come with a payment whose
 * answer was lost. All amounts are in cents.
 */
export class WalletLedger {
  /** By the wallets' ids. */
  private readonly booked = new Map<string, number>();
  /** By the requests for payments what was unbooked before the first try. */
  readonly unbookedBefore = new Map<string, number>();

  /** Less than nothing was spent. */
  book(walletId: string, cents: number): void {
    this.booked.set(walletId, cents + (this.booked.get(walletId) ?? 0));
  }

  /** What is in the wallet, but for what was booked. */
  getUnbooked(wallet: TWallet | null): number {
    return wallet ? toCents(wallet.credit) - (this.booked.get(wallet.id) ?? 0) : 0;
  }
}
