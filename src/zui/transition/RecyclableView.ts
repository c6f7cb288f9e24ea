/** A view that is reset once the user can't come back to what it shows. */
export interface RecyclableView {
  reset(): void;
}

export function isRecyclable(view: object): view is RecyclableView {
  return "reset" in view;
}
