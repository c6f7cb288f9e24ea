import { NativeWebScrollBehavior } from "store/view/behavior/NativeWebScrollBehavior";
import { ListKeysBehavior } from "zui/behavior/ListKeysBehavior";
import { ListCollection } from "zui/container/ListCollection";

/** A list that the web view scrolls. */
export class NativeWebScrollCollection extends ListCollection {
  private readonly nativeScroll = new NativeWebScrollBehavior();

  constructor() {
    super();
    this.scroller.enabled = false;
    this.nativeScroll.scrollX = false;
    this.nativeScroll.target = this.components;
    new ListKeysBehavior(this.components);
  }

  resetScrollPosition(): void {
    this.components.element.scrollTop = 0;
  }
}
