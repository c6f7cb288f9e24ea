import { maybe } from "zinject/need";

/** Knows whether there is a network. The app has none of these so far; a context may map one. */
export abstract class DeviceConnectivity {
  abstract isOnline(): boolean;
}

/** Whether requests are worth trying. Where nothing knows, they are. */
export class Connectivity {
  private readonly deviceConnectivity = maybe(DeviceConnectivity);

  get isOnline(): boolean {
    return this.deviceConnectivity?.isOnline() ?? true;
  }
}
