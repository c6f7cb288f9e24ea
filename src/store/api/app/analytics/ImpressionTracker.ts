import type { TAction } from "store/api/TAction";

/** Reports which item of which list the user has touched. */
export abstract class ImpressionTracker {
  abstract trackAction(action: TAction): void;
}
