import type { Signal1 } from "zsignal/Signal";

export interface Progress {
  /** The place of the phase that starts, from 0. */
  readonly count: number;
  /** How much is done, as a fraction. */
  readonly percent: number;
  /** The name of the phase. */
  readonly info: string;
}

/** A request that tells how far its command is. */
export interface Progressable {
  readonly progressed: Signal1<Progress>;
}

export function isProgressable(request: object): request is Progressable {
  return "progressed" in request;
}
