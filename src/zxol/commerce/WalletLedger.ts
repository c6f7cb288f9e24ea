import { toCents } from "store/api/commerce/PurchaseRequest";
import type { TWallet } from "store/api/commerce/TWallet";

/**
 * Books the known payments into the wallets and out of them. Money that is in a wallet and isn't booked may come from
 * a payment whose answer was lost. All amounts are in cents.
 */
export class WalletLedger {
  /** The sum of the known payments, by the wallet's id. */
  private readonly booked = new Map<string, number>();
  /** The unbooked money before a payment was first sent, by its request. */
  private readonly before = new Map<string, number>();

  /** A negative amount is spent from the wallet. */
  book(walletId: string, cents: number): void {
    this.booked.set(walletId, cents + (this.booked.get(walletId) ?? 0));
  }

  /** Notes what the wallet holds before the request is first sent. */
  begin(request: string, wallet: TWallet | null): void {
    this.before.set(request, this.getUnbooked(wallet));
  }

  /** The unbooked money that has come into the wallet since then. */
  getGain(request: string, wallet: TWallet | null): number {
    return this.getUnbooked(wallet) - (this.before.get(request) ?? 0);
  }

  private getUnbooked(wallet: TWallet | null): number {
    return wallet ? toCents(wallet.credit) - (this.booked.get(wallet.id) ?? 0) : 0;
  }
}
