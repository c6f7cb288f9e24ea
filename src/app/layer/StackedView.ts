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
  private readonly parts: Stateful[] = [];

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
  saveState(state: ViewState): void {
    for (const part of this.parts) part.saveState(state);
  }

  restoreState(state: ViewState): void {
    for (const part of this.parts) part.restoreState(state);
  }

  /** Has the view keep, with its own, the state of a part. */
  protected keepStateOf<P extends Stateful>(part: P): P {
    this.parts.push(part);
    return part;
  }
}
