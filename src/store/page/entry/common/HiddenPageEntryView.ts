import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";

/** Stands for an entry that has nothing to show here. */
export class HiddenPageEntryView extends PageEntryViewBase {
  constructor() {
    super();
    this.enabled = false;
  }
}
