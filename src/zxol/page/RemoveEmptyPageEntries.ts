import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { TPage } from "store/api/page/TPage";

/** Takes the entries off a page whose lists turn out to be empty. Answers when all have been counted. */
export class RemoveEmptyPageEntries extends ResponderSignal1<TPage, TPage> {
  constructor() {
    super(TPage);
  }
}
