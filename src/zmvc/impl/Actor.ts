import { Injector } from "zinject/Injector";
import { need } from "zinject/need";

/** Base of the services that look things up while the app runs. */
export class Actor {
  protected readonly injector = need(Injector);
}
