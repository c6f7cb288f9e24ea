import { AccountModel } from "store/api/account/AccountModel";
import { TProfile } from "store/api/account/profile/TProfile";
import { OfferRightsGrouper } from "store/api/item/offer/OfferRightsGrouper";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ContextBaseSmall } from "vantori/context/ContextBaseSmall";
import { ZxolImageResolver } from "zxol/common/ZxolImageResolver";
import { ZxolOfferRightsGrouper } from "zxol/common/ZxolOfferRightsGrouper";
import { serviceClient } from "zxol/ContextBuilder";

/** The product with the service client behind it. */
export class DefaultContext extends ContextBaseSmall {
  protected override registerContextBuilders(): void {
    this.add(...serviceClient);
    OfferRightsGrouper.use(new ZxolOfferRightsGrouper());
    ImageResolver.resolver = this.injector.getInstance(ZxolImageResolver);
    // The active profile is pending until start-up knows it.
    this.injector.getInstance(AccountModel).activeProfile = TProfile.PENDING;
  }
}
