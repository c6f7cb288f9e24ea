import { ViewEntity } from "app/model/ViewEntity";
import type { DataScreenView } from "app/screen/DataScreenView";
import type { ViewTransition } from "zui/transition/ViewTransition";

/** One showing of a kind of screen. */
export class DataScreen extends ViewEntity<DataScreenView> {
  /** How the screen comes in when it is the first of all. */
  viewTransition: ViewTransition | null = null;
}
