import type { Contract, Resource } from "../contract";
import type { World } from "../World";
import type { Ask } from "../wire/Ask";

/** One answer for each resource of the contract. */
export type Resources<Name extends Resource = Resource> = {
  [Key in Name]: (ask: Ask, world: World) => Contract[Key]["answer"];
};
