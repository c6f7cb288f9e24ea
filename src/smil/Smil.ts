import { Base, type ElementBase, type Param } from "smil/data/elements";
import { SystemTests } from "smil/data/SystemTests";
import type { SmilError } from "smil/SmilError";

/** A playlist. */
export class Smil extends Base {
  /** The features of playlists that the app supports. */
  static readonly config = {
    baseProfiles: new Set(["Tiny"]),
    modules: new Set(
      [
        "MediaDescription",
        "MediaClipping",
        "BasicInlineTiming",
        "BasicTimeContainers",
        "FillDefault",
        "MinMaxTiming",
        "MultiArcTiming",
        "BasicContentControl",
        "CustomTestAttributes",
      ].map((name) => `http://www.w3.org/2008/SMIL30/${name}`),
    ),
    /** The results of custom tests by their uids, in place of their default states. */
    customTests: new Map<string, boolean>(),
    systemTests: new SystemTests(),
  };

  version = "3.0";
  readonly baseProfile = "Tiny";
  /** What the head says, by name. */
  readonly meta = new Map<string, string>();
  metadata: Element | null = null;
  /** The body, in its order. */
  items: readonly ElementBase[] = [];
  readonly paramGroups = new Map<string, readonly Param[]>();
  readonly warnings: SmilError[] = [];
}
