import { Entity } from "app/model/Entity";

/** What a view leaves behind to come back as it was. */
export interface ViewState {
  data?: unknown;
  /** Releases what `data` holds. */
  destroy?: () => void;
}

/** A view that can be put aside and brought back: it writes what it needs into the state. */
export interface Stateful {
  saveState(state: ViewState): void;
  restoreState(state: ViewState): void;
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
