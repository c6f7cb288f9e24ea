import { ResponderSignal0 } from "app/mvc/ResponderSignal";
import { Signal0, Signal1 } from "zsignal/Signal";

/** Shows the page of the history's current entry. */
export class ShowCurrentPage extends ResponderSignal0<void> {
  override cancelBeforeDispatch = true;
}

export class ShowFirstPage extends ResponderSignal0<void> {}

export class ReloadPage extends Signal0 {}

/** Whether a page is on its way. */
export class PageResolving extends Signal1<boolean> {}
