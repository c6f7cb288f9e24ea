import { Signal0, Signal1 } from "zsignal/Signal";
import type { Display } from "zui/display/Display";

/** Called with the view, before a transition starts or when it ends. */
export type Hook = (view: Display) => void;

/** What happens to a view as it comes or goes. One transition serves any number of views. */
export abstract class Transition {
  /** Dispatched when all views are where they belong. */
  readonly completed = new Signal0();
  /** Dispatched when another animation takes over a view on its way: neither `post` nor `completed` follows. */
  readonly cancelled = new Signal1<Display>();
  private before: Hook | null = null;
  private after: Hook | null = null;

  /** Setting a hook adds it behind those already there. */
  get pre(): Hook | null {
    return this.before;
  }

  set pre(hook: Hook | null) {
    this.before = chain(this.before, hook);
  }

  get post(): Hook | null {
    return this.after;
  }

  set post(hook: Hook | null) {
    this.after = chain(this.after, hook);
  }

  abstract apply(view: Display): this;

  /** Ends the run on this view where it stands. */
  cancel(_view: Display): void {}

  /** A new transition of the same kind, without the hooks. */
  abstract copy(): Transition;
}

function chain(first: Hook | null, second: Hook | null): Hook | null {
  if (!first || !second) return first ?? second;
  return (view) => {
    first(view);
    second(view);
  };
}
