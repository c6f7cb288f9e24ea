import type { LayerModel } from "app/layer/LayerModel";
import type { DataScreen } from "app/screen/DataScreen";
import { ItemAction } from "store/api/item/ItemAction";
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
    onAction(this, (action, origin) => this.announce(action, origin));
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

/** Hears each action that a view inside raises, and each press of a button there, with null if that has no action. */
export function onAction(
  { dispatcher }: DataComponent,
  hear: (action: TAction | null, origin: DataComponent) => boolean,
): void {
  dispatcher.add((_event, origin) => hear(actionOf(origin), origin), ButtonEvent.BUTTON_ACTIONED);
  dispatcher.add(hear, TAction);
}

/** The action that a tap on the button triggers. */
function actionOf({ data }: DataComponent): TAction | null {
  if (data instanceof TLink) return TAction.as(ItemAction.SelectLink(data));
  if (data instanceof TItem) return TAction.as(ItemAction.ShowDetail(data));
  if (data instanceof TPageEntry) return data.moreAction;
  if (data instanceof TAction) return data;
  const { action } = Object(data) as { action?: unknown };
  return action instanceof TAction ? action : null;
}
