import type { Signal1 } from "zsignal/Signal";

/** A part of the app that covers the parts below it. Only one takes input at a time. */
export interface Layer {
  /** The layer has something to show. */
  readonly requestActivation: Signal1<Layer>;
  /** The layer is empty. */
  readonly requestDeactivation: Signal1<Layer>;
  activate(): void;
  deactivate(): void;
  show(): void;
  hide(): void;
}

export function isLayer<V extends object>(view: V): view is Layer & V {
  return "requestActivation" in view;
}
