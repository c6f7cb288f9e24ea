import { ResponderSignal0 } from "app/mvc/ResponderSignal";

/** Asks the service whether this version may go on. The request stays unanswered if it may not. */
export class CheckAppVersion extends ResponderSignal0<void> {}
