import { Injector } from "zinject/Injector";
import type { Injects } from "zinject/Injects";

/** Base of the services that look things up while the app runs. */
export class Actor {
  injector!: Injector;

  static inject(): Injects<Actor> {
    return { injector: Injector };
  }
}
