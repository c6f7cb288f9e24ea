/** A view that takes part in its coming and going. */
export interface TransitionalView {
  /** Set by the transitioner. A view that was not ready calls it, once, as soon as it is. */
  readyForTransition: (() => void) | null;
  /** Returns whether the view can be shown now. */
  startTransitionIn(key: unknown): boolean;
  transitionInCompleted(): void;
  /** Returns whether the view can leave now. */
  startTransitionOut(key: unknown): boolean;
  transitionOutCompleted(): void;
}

export function isTransitional<V extends object>(view: V): view is V & TransitionalView {
  return "startTransitionIn" in view;
}
