import type { Results } from "odata/JsonTranscoder";
import { Query } from "odata/Query";
import { TReceipt } from "store/api/commerce/TReceipt";
import { TOffer } from "store/api/item/offer/TOffer";
import { TItem } from "store/api/item/TItem";
import { set } from "zcore/set";
import { toDate } from "zcore/util/Dates";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { readEach } from "zxol/util/readEach";
import { ZxolOffers } from "zxol/util/ZxolOffers";

interface PurchaseRecord extends PurchasedRights {
  readonly Items: readonly PurchasedItem[];
  readonly AuthorisationDate: string;
  readonly Total: number;
}

interface PurchasedItem extends PurchasedRights {
  readonly Id: string;
  readonly ItemName: string;
  readonly ItemId: string;
}

/** Some services write these with the purchase, some with its item. */
interface PurchasedRights {
  readonly OwnershipType?: string;
  readonly FileType?: string;
}

export class GetPurchaseHistoryCommand extends AccountCommand<TReceipt[]> {
  protected override execute2(): void {
    this.ask(Query.on("Purchases"));
  }

  /** The service begins with the oldest. */
  protected override loadCompleted({ results }: Results<PurchaseRecord>): void {
    const receipts = readEach(results, receiptOf).filter((receipt) => receipt !== null);
    this.completed(receipts.reverse());
  }
}

function receiptOf(purchase: PurchaseRecord): TReceipt | null {
  const [item] = purchase.Items;
  if (!item) return null;
  const { Id, ItemId, ItemName, OwnershipType, FileType } = { ...item, ...purchase, Id: item.Id };
  const offer = set(new TOffer(item, ItemId), {
    price: purchase.Total,
    ownership: ZxolOffers.getOfferOwnership(OwnershipType),
    format: FileType ? ZxolOffers.getOfferFormat(FileType) : null,
  });
  return set(new TReceipt(item, Id, ItemName), {
    date: toDate(purchase.AuthorisationDate),
    offer,
    entity: new TItem(item, ItemId, ItemName),
  });
}
