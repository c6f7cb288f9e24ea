import { StackLayerMediator } from "store/app/layer/StackLayerMediator";
import { CommerceModel, CommerceType } from "store/commerce/Commerce";
import type { CommerceLayerView } from "store/commerce/layer/CommerceLayerView";
import { need } from "zinject/need";

export class CommerceLayerViewMediator extends StackLayerMediator<CommerceLayerView> {
  private readonly commerceModel = need(CommerceModel);

  override onRegister(): void {
    this.show(this.commerceModel, CommerceType.Purchase);
  }
}
