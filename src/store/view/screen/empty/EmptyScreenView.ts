import { DataScreenView } from "store/view/screen/DataScreenView";

/** The plain ground under an overlay that is a page of its own. */
export class EmptyScreenView extends DataScreenView {
  constructor() {
    super();
    this.showFooter = false;
    this.enabled = false;
  }
}
