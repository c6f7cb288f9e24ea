import { ResponderSignal0, ResponderSignal1 } from "app/mvc/ResponderSignal";
import type { TPage } from "store/api/page/TPage";
import { TPageRef } from "store/api/page/TPageRef";
import { Signal0, Signal1 } from "zsignal/Signal";

/** Shows the page of the history's current entry. */
export class ShowCurrentPage extends ResponderSignal0<void> {
  override cancelBeforeDispatch = true;
}

export class ShowFirstPage extends ResponderSignal0<void> {}

/** Shows the current page anew after a sign-in or sign-out. */
export class ReloadPage extends Signal0 {}

/** Gives `TPage.NULL` for a page that doesn't exist. */
export class LoadPage extends ResponderSignal1<TPageRef, TPage> {
  constructor() {
    super(TPageRef);
  }
}

/** Whether a page is on its way. */
export class PageResolving extends Signal1<boolean> {}
