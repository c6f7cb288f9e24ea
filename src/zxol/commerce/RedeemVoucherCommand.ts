import { Query } from "odata/Query";
import { LoadSavedPaymentMethods, RedeemVoucherRequest } from "store/api/commerce/CommerceRequests";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { PaymentMethods } from "zxol/commerce/PaymentMethods";

interface RedeemedRecord {
  readonly PaymentInstrumentId: string;
  readonly PaymentInstrumentBalance?: number;
  readonly VoucherValue?: number;
}

export class RedeemVoucherCommand extends ProfileCommand<number> {
  private readonly request = need(RedeemVoucherRequest);
  private readonly loadPaymentMethods = need(LoadSavedPaymentMethods);

  protected readonly scope = TokenScope.Commerce;
  protected override readonly repeatable = false;
  protected override readonly properties = { PaymentInstrumentId: "wallet", VoucherCode: "voucherCode" };

  protected override execute2(): void {
    const { wallet, voucherCode } = this.request;
    this.ask(Query.on("RedeemSystemVoucher"), "POST", {
      PaymentInstrumentId: wallet?.id ?? null,
      VoucherCode: normalize(voucherCode),
    });
  }

  /** A wallet that isn't known here may have come with the voucher. */
  protected override loadCompleted(record: RedeemedRecord): void {
    const { PaymentInstrumentId, PaymentInstrumentBalance = 0, VoucherValue = 0 } = record;
    const value = Math.max(0, VoucherValue);
    const wallet = PaymentMethods.getWalletById(PaymentInstrumentId, this.accountModel);
    if (wallet) {
      wallet.credit = Math.max(wallet.credit, PaymentInstrumentBalance);
      this.completed(value);
    } else this.loadPaymentMethods.dispatch().finally(() => this.completed(value));
  }
}

/** Five groups of four, as printed, whatever dashes were typed. */
function normalize(code: string): string {
  const groups =
    code.split("-").length === 5
      ? code
      : code.replaceAll("-", "").replace(/^(.{4})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
  return groups.toLowerCase();
}
