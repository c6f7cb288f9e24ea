import type { ActionSequence } from "app/mvc/ActionSequence";
import { ResponderSignal2 } from "app/mvc/ResponderSignal";
import { SequenceCommand } from "app/mvc/SequenceCommand";
import { ServiceError } from "app/mvc/ServiceError";
import { PurchaseOffer } from "store/api/commerce/CommerceRequests";
import { PurchaseRequestBuilder } from "store/api/commerce/PurchaseRequest";
import { OfferDelivery } from "store/api/item/offer/TOfferRights";
import { TOffer } from "store/api/item/offer/TOffer";
import { TItem } from "store/api/item/TItem";
import { ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import type { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import { LoadPrivatePlaybackFiles } from "zxol/playback/PlaybackFileRequests";

/** Takes an offer that costs nothing, and loads the item's files. */
export class LoadPrivatePlaybackFilesZeroDollar extends ResponderSignal2<TItem, TOffer, TMediaItem[]> {
  constructor() {
    super(TItem, TOffer);
  }
}

const PURCHASE = "Make $0 purchase";

export class LoadPrivatePlaybackFilesZeroDollarCommand extends SequenceCommand<TMediaItem[]> {
  private readonly item = need(TItem);
  private readonly offer = need(TOffer);
  private readonly purchaseOffer = need(PurchaseOffer);
  private readonly loadPrivatePlaybackFiles = need(LoadPrivatePlaybackFiles);

  private files: TMediaItem[] = [];

  protected populateSequence(sequence: ActionSequence): void {
    const { item, offer } = this;
    sequence.add(PURCHASE, () => {
      // With neither card nor wallet, an offer that has a price after all is refused, not charged.
      const request = PurchaseRequestBuilder.build(item, offer, null, null);
      return this.purchaseOffer.dispatch(request);
    });
    const loadFiles = () => {
      const rights = item.session?.bestEntitlement ?? offer;
      return this.loadPrivatePlaybackFiles.dispatch(
        new ResolveMediaRequest(item, rights, OfferDelivery.Stream),
      );
    };
    sequence.add("Load Playback Files", loadFiles, { completed: (files) => (this.files = files) });
  }

  protected override sequenceCompleted(): void {
    this.answer?.complete(this.files);
  }

  /** The purchase has told the user itself why it failed. */
  protected override sequenceFailed(phase: string, error: ServiceError): void {
    const { message, url } = error;
    const isTold = phase === PURCHASE;
    super.sequenceFailed(phase, isTold ? new ServiceError(ServiceError.IGNORE, message, url) : error);
  }
}
