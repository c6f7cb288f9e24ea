import { ViewEntity } from "app/model/ViewEntity";
import type { OverlayView } from "store/view/overlay/OverlayView";

/** One showing of a kind of overlay: a panel above the screen. */
export class Overlay extends ViewEntity<OverlayView> {}
