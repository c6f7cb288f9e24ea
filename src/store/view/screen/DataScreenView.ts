import { DataScreenView as DataScreenViewBase } from "app/screen/DataScreenView";
import { NavigationAction } from "store/api/app/NavigationAction";
import { TAction } from "store/api/TAction";

/** Base of the store's screens. */
export class DataScreenView extends DataScreenViewBase {
  /** Whether the footer shows under this screen. */
  showFooter = true;

  back(): void {
    this.bubble(TAction.as(NavigationAction.Back));
  }
}
