import { ResponderSignal0 } from "app/mvc/ResponderSignal";

/** Asks what the service calls a device like this one. */
export class LoadDeviceType extends ResponderSignal0<string> {}
