import type { ServiceError } from "app/mvc/ServiceError";
import { Query } from "odata/Query";
import { RedeemVoucherRequest } from "store/api/commerce/CommerceRequests";
import { toCents } from "store/api/commerce/PurchaseRequest";
import { need } from "zinject/need";
import { PaymentMethods } from "zxol/commerce/PaymentMethods";
import { WalletCommand } from "zxol/commerce/WalletCommand";

interface RedeemedRecord {
  readonly PaymentInstrumentId: string;
  readonly PaymentInstrumentBalance?: number;
  readonly VoucherValue?: number;
}

export class RedeemVoucherCommand extends WalletCommand<number> {
  private readonly request = need(RedeemVoucherRequest);

  protected override readonly properties = { PaymentInstrumentId: "wallet", VoucherCode: "voucherCode" };

  protected readonly value = null;

  protected readonly query = Query.on("RedeemSystemVoucher").once();

  protected get payload() {
    const { wallet, voucherCode } = this.request;
    return { PaymentInstrumentId: wallet?.id ?? null, VoucherCode: normalize(voucherCode) };
  }

  protected get order(): string {
    const { PaymentInstrumentId, VoucherCode } = this.payload;
    return `voucher ${VoucherCode} ${PaymentInstrumentId}`;
  }

  protected get wallet() {
    const { accountModel, request } = this;
    if (!request.wallet) return accountModel.storeAccountModel.wallet;
    return PaymentMethods.getWalletById(request.wallet.id, accountModel);
  }

  protected read(record: RedeemedRecord): void {
    const { PaymentInstrumentId, PaymentInstrumentBalance, VoucherValue = 0 } = record;
    this.take(PaymentInstrumentId, toCents(Math.max(0, VoucherValue)), PaymentInstrumentBalance);
  }

  /** Sends an open voucher again without a look at the wallet, since its credit may come from elsewhere. */
  protected override completeIfDone(): boolean {
    return this.isSent && super.completeIfDone();
  }

  protected credited(cents: number): void {
    this.completed(cents / 100);
  }

  /** An earlier try may have redeemed the voucher. */
  protected override failed(error: ServiceError): void {
    if (error.code !== REDEEMED || !this.completeIfDone()) super.failed(error);
  }
}

/** The service's code for a voucher that was redeemed before. */
const REDEEMED = "2002";

/** Five groups of four, as printed, whatever dashes were typed. */
function normalize(code: string): string {
  const groups =
    code.split("-").length === 5
      ? code
      : code.replaceAll("-", "").replace(/^(.{4})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
  return groups.toLowerCase();
}
