import { Alert } from "app/alert/Alert";
import { Signal1 } from "zsignal/Signal";

/** Shows an alert: the one way to do so. */
export class RaiseAlert extends Signal1<Alert> {
  constructor() {
    super(Alert);
  }
}
