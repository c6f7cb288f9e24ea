import { Alert } from "app/alert/Alert";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { CoreAction } from "store/api/CoreAction";
import { TAction } from "store/api/TAction";
import { DataComponent } from "zui/core/DataComponent";
import { Focus } from "zui/event/Focus";

export class CoreActionHandler extends ActionHandlerBase<typeof CoreAction> {
  constructor() {
    super(CoreAction);
  }

  protected process(action: CoreAction): void {
    if (action.name === "Unavailable") this.raise(new Alert(Alert.UNAVAILABLE));
    if (action.name === "Error") this.raise(new Alert(Alert.UNKNOWN_ERROR, { body: action.message ?? "" }));
    if (action.name === "BubbleAction" && Focus.current instanceof DataComponent)
      Focus.current.bubble(TAction.as(action.action));
  }
}
