import { ResponderSignal1 } from "app/mvc/ResponderSignal";

/** Reads a file of alert templates. Takes its address. */
export class LoadAlerts extends ResponderSignal1<string, void> {
  constructor() {
    super(String);
  }
}
