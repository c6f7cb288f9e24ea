import type { LayerModel } from "app/layer/LayerModel";
import type { DataScreen } from "app/screen/DataScreen";
import { ItemAction } from "store/api/item/ItemAction";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { TPageEntry } from "store/api/page/TPageEntry";
import { TAction } from "store/api/TAction";
import type { Stack } from "zdata/Stack";
import { Signal1 } from "zsignal/Signal";
import { Application } from "zui/container/Application";
import { ButtonEvent } from "zui/control/ButtonEvent";
import type { DataComponent } from "zui/core/DataComponent";

/** The top of the display tree. What bubbles up to here becomes an action. */
export class ApplicationViewBase extends Application {
  readonly actioned = new Signal1<TAction>(TAction);
  protected layerModel: LayerModel | null = null;

  constructor() {
    super();
    this.dispatcher.add(
      (_event, origin) => this.announce(actionOf(origin), origin),
      ButtonEvent.BUTTON_ACTIONED,
    );
    this.dispatcher.add((action: TAction, origin) => this.announce(action, origin), TAction);
  }

  initialize(layerModel: LayerModel): void {
    this.layerModel = layerModel;
    this.initializeViews();
    this.initializeLayers(layerModel);
  }

  setSpinnerVisible(_visible: boolean): void {}
  setLogoVisible(_visible: boolean): void {}
  setBackgroundVisible(_visible: boolean): void {}
  setWallpaper(_name: string): void {}
  screenChanged(_screens: Stack<DataScreen>): void {}

  protected initializeViews(): void {}
  protected initializeLayers(_layerModel: LayerModel): void {}

  /** Reports the action, if there is one; true says that the event has been dealt with. */
  private announce(action: TAction | null, origin: DataComponent): boolean {
    if (!action) return false;
    action.target = origin;
    this.actioned.dispatch(action);
    return true;
  }
}

/** The action that a tap on the button triggers. */
export function actionOf({ data }: DataComponent): TAction | null {
  if (data instanceof TItem)
    return TAction.as(
      data.type === ItemType.Link && data instanceof TLink
        ? ItemAction.SelectLink(data)
        : ItemAction.ShowDetail(data),
    );
  if (data instanceof TPageEntry) return data.moreAction;
  if (data instanceof TAction) return data;
  const { action } = Object(data) as { action?: unknown };
  return action instanceof TAction ? action : null;
}
