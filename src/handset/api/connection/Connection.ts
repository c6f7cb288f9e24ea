import { NetworkState } from "handset/api/connection/NetworkState";
import type { Platform } from "handset/api/Platform";
import { Signal0 } from "zsignal/Signal";

const states: Partial<Record<string, NetworkState>> = {
  cell: NetworkState.Cell,
  cellular: NetworkState.Cell,
  "2g": NetworkState.Cell,
  "3g": NetworkState.Cell,
  "4g": NetworkState.Cell,
  ethernet: NetworkState.Ethernet,
  none: NetworkState.None,
  wifi: NetworkState.Wifi,
};

export class Connection {
  readonly changed = new Signal0();

  constructor(private readonly platform: Platform = window) {
    const onConnectionChanged = () => this.changed.dispatch();
    platform.document.addEventListener("offline", onConnectionChanged);
    platform.document.addEventListener("online", onConnectionChanged);
  }

  get connection() {
    return this.platform.navigator.connection;
  }

  get type(): string | undefined {
    return this.connection?.type;
  }

  get networkState(): NetworkState {
    return states[this.type?.toLowerCase() ?? ""] ?? NetworkState.Unknown;
  }

  /** Calls back once there is a network, which is usually at once. */
  whenOnline(goOn: () => void): void {
    if (this.networkState === NetworkState.None) this.changed.addOnce(() => this.whenOnline(goOn));
    else goOn();
  }
}
