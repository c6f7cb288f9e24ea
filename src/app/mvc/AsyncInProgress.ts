import { Signal1 } from "zsignal/Signal";

/** True when a service command starts, false when it ends: for whatever shows that the app is busy. */
export class AsyncInProgress extends Signal1<boolean> {
  constructor() {
    super(Boolean);
  }
}
