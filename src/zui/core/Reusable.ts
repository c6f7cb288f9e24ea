/** A view that a pool hands on: it forgets what it showed before it gets another value. */
export interface Reusable {
  prepareForReuse(): void;
}

export function isReusable(view: object): view is Reusable {
  return "prepareForReuse" in view;
}
