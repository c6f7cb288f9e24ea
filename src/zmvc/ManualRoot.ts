import { IViewContainer } from "zmvc/api/IViewContainer";

/** A root view below which views come and go when a test says so. */
export class ManualRoot extends IViewContainer {
  viewAdded: ((view: object) => void) | null = null;
  viewRemoved: ((view: object) => void) | null = null;
  isAdded = () => true;
}
