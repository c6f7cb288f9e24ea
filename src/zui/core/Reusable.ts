/** A view that a pool can give another value: before that, it forgets what it showed. */
export interface Reusable {
  prepareForReuse(): void;
}

export function isReusable(view: object): view is Reusable {
  return "prepareForReuse" in view;
}
