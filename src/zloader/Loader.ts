import type { LoaderEvent } from "zloader/LoaderEventType";
import type { EventSignal } from "zsignal/EventSignal";

export interface Loader<T = unknown> {
  readonly url: string | null;
  /** From 0 to 1. */
  readonly progress: number;
  readonly content: T | null;
  readonly loading: boolean;
  readonly loaded: EventSignal<LoaderEvent>;
  /** Does nothing while loading. */
  load(): void;
  /** Does nothing when idle. */
  cancel(): void;
}
