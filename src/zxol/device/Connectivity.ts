import type { Injects } from "zinject/Injects";

/** Knows whether there is a network. The app has none of these so far; a context may map one. */
export abstract class DeviceConnectivity {
  abstract isOnline(): boolean;
}

/** Whether requests are worth trying. Where nothing knows, they are. */
export class Connectivity {
  deviceConnectivity!: DeviceConnectivity | null;

  static inject(): Injects<Connectivity> {
    return { deviceConnectivity: DeviceConnectivity };
  }

  get isOnline(): boolean {
    return this.deviceConnectivity?.isOnline() ?? true;
  }
}
