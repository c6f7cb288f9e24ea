import type { Envelope } from "../wire/Ask";
import type { Reply } from "../Service";
import type { World } from "../World";

export function control(_world: World, _envelope: Envelope, _path: string, _base: string): Reply {
  return { status: 404 };
}
