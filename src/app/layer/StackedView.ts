import type { Stateful, ViewState } from "app/model/StateEntity";
import { DataContainer } from "zui/core/DataContainer";
import type { Reusable } from "zui/core/Reusable";
import type { RecyclableView } from "zui/transition/RecyclableView";
import type { TransitionalView } from "zui/transition/TransitionalView";

/** Base of the views that a layer shows, with all that the layer may want of them. */
export class StackedView
  extends DataContainer
  implements Stateful, Reusable, RecyclableView, TransitionalView
{
  readyForTransition: (() => void) | null = null;

  /** What the view shows was closed, so what the user has typed goes. The rest stays: the history may lead here again. */
  reset(): void {}

  /** The view is about to show something else: it begins as if it were new. */
  prepareForReuse(): void {}

  startTransitionIn(_key: unknown): boolean {
    return true;
  }

  transitionInCompleted(): void {}

  startTransitionOut(_key: unknown): boolean {
    return true;
  }

  transitionOutCompleted(): void {}

  /** See `Stateful`. */
  saveState(_state: ViewState): void {}

  restoreState(_state: ViewState): void {}
}
