import { Signal1 } from "zsignal/Signal";

/** Dispatches true when a service command starts, and false when it ends. No view of this app listens to it. */
export class AsyncInProgress extends Signal1<boolean> {
  constructor() {
    super(Boolean);
  }
}
