import type { HandsetRuntime } from "handset/api/Platform";
import { Exception } from "zcore/exception/Exception";
import { Console } from "zconsole/Console";

/** How long the app waits for an answer that it can go on without, in milliseconds. */
const PATIENCE = 5000;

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

  /** Hands over a call without waiting for its answer. If it fails, the app goes on without it. */
  static tell(service: string, action: string, ...args: readonly unknown[]): void {
    try {
      this.exec(null, null, service, action, args);
    } catch (error) {
      Console.error(`${service}.${action}: ${Exception.getMessage(error)}`);
    }
  }

  /** Calls back once: with the plug-in's answer, or with `otherwise` where none comes in time. */
  static ask<T>(
    callback: (answer: T) => void,
    otherwise: T,
    service: string,
    action: string,
    args: readonly unknown[] = [],
    clock: Pick<Window, "setTimeout" | "clearTimeout"> = window,
  ): void {
    let open = true;
    const answer = (value: T) => {
      if (!open) return;
      open = false;
      clock.clearTimeout(timer);
      callback(value);
    };
    const giveUp = () => answer(otherwise);
    const timer = clock.setTimeout(giveUp, PATIENCE);
    try {
      this.exec(answer, giveUp, service, action, args);
    } catch {
      giveUp();
    }
  }
}
