import { VantoriAction } from "keltra/app/action/VantoriAction";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";

/** Does what only this product can. */
export class VantoriActionHandler extends ActionHandlerBase<typeof VantoriAction> {
  constructor() {
    super(VantoriAction);
  }

  protected process({ name }: VantoriAction): void {
    if (name === "ShowPlayer" || name === "ShowPlaybackOption" || name === "ShowPlaybackRestricted")
      this.unavailable();
  }
}
