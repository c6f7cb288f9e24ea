import { ResponderSignal0 } from "app/mvc/ResponderSignal";

/** Loads the service's name for the type of this device. */
export class LoadDeviceType extends ResponderSignal0<string> {}
