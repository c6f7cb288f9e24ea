/** A view that takes part in its coming and going. */
export interface TransitionalView {
  /** Set by the transitioner. A view that was not ready calls it, once, as soon as it is. */
  readyForTransition: (() => void) | null;
  /** Answers whether the view can be shown now. */
  startTransitionIn(key: unknown): boolean;
  transitionInCompleted(): void;
  /** Answers whether the view can leave now. */
  startTransitionOut(key: unknown): boolean;
  transitionOutCompleted(): void;
}

export function isTransitional<V extends object>(view: V): view is V & TransitionalView {
  return "startTransitionIn" in view;
}
