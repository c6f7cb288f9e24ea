/** The root view of a context. It tells one listener of each kind which views arrive and leave below it. */
export abstract class IViewContainer {
  /** A view has come onto the display. */
  abstract viewAdded: ((view: object) => void) | null;
  /** A view is about to leave it. */
  abstract viewRemoved: ((view: object) => void) | null;
  abstract isAdded(view: object): boolean;
}
