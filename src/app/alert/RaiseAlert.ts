import { Alert } from "app/alert/Alert";
import { Signal1 } from "zsignal/Signal";

/** Shows an alert. */
export class RaiseAlert extends Signal1<Alert> {
  constructor() {
    super(Alert);
  }
}
