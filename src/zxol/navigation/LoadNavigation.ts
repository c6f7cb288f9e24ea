import { ResponderSignal0 } from "app/mvc/ResponderSignal";
import type { NavigationModel } from "store/api/app/NavigationModel";

/** Reads the menus from the app's file, once. */
export class LoadNavigation extends ResponderSignal0<NavigationModel> {}
