import { Entity } from "app/model/Entity";

/** The state that a view saves to come back as it was. */
export interface ViewState {
  /** Read and written by `kept`. */
  data?: unknown;
  /** Releases what `data` holds. */
  destroy?: () => void;
}

/**
 * A view that can be put aside and comes back as it was: the same view, or a new one with the same data. It saves in
 * fields of its own how far it was scrolled, what was open and how much had loaded.
 *
 *     override saveState(state: ViewState): void {
 *       super.saveState(state);
 *       kept<GridState>(state).numShown = this.numShown;
 *     }
 *
 *     override restoreState(state: ViewState): void {
 *       super.restoreState(state);
 *       this.numShown = kept<GridState>(state).numShown ?? FIRST;
 *     }
 */
export interface Stateful {
  /** Called once the view is out of sight. It still holds all it showed; `scrollX` and `scrollY` say where it stood. */
  saveState(state: ViewState): void;
  /**
   * Called before the view shows, with its data in place, if it has a saved state. A value that needs a list yet to
   * load waits for the list, and is forgotten once the user has touched the view.
   */
  restoreState(state: ViewState): void;
}

/** The fields that a view keeps, beside those of its base classes and its layer. */
export function kept<Fields extends object>(state: ViewState): Partial<Fields> {
  return (state.data ??= {}) as Partial<Fields>;
}

export function isStateful(view: object): view is Stateful {
  return "saveState" in view;
}

/** An entity that keeps the state of the view that shows it. */
export class StateEntity<Id = unknown> extends Entity<Id> {
  readonly state: ViewState = {};

  clearState(): void {
    this.state.destroy?.();
    delete this.state.data;
  }

  hasState(): boolean {
    return this.state.data !== undefined || this.state.destroy !== undefined;
  }
}
