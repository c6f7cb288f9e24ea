import type { HandsetRuntime } from "handset/api/Platform";

/** The one place that calls the phone's bridge by its name. */
export class Handset {
  static get HANDSET(): HandsetRuntime | undefined {
    return window.handset;
  }

  /** Hands a call to a plug-in. Outside a phone it fails at once. */
  static exec<T = unknown>(
    success: ((answer: T) => void) | null,
    error: ((reason: unknown) => void) | null,
    service: string,
    action: string,
    args?: readonly unknown[],
  ): void {
    if (this.HANDSET) this.HANDSET.exec(success, error, service, action, args);
    else error?.(`No handset for ${service}.${action}`);
  }
}
