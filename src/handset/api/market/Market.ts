import { Handset } from "handset/api/Handset";

/** The phone's app store. */
export class Market {
  /** Opens the store at the app with this package id. */
  static open(packageId: string): void {
    Handset.tell("Market", "open", packageId);
  }
}
