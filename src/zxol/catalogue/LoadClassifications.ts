import { ResponderSignal0 } from "app/mvc/ResponderSignal";

/** Fills the cache of ratings. */
export class LoadClassifications extends ResponderSignal0<void> {}
