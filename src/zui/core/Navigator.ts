import type { DataComponent } from "zui/core/DataComponent";
import type { DataContainer } from "zui/core/DataContainer";
import { Direction } from "zui/layout/Direction";

/** Finds the way between a container's components, as its layout places them. */
export class Navigator {
  skipDisabled = true;

  constructor(readonly target: DataContainer) {}

  /** The component itself where it is enabled, else the nearest enabled one, at equal distance the later. */
  closest(component: DataComponent): DataComponent | null {
    if (component.enabled) return component;
    let after: DataComponent | null = component;
    let before: DataComponent | null = component;
    for (let steps = this.target.numComponents; steps > 0 && (after || before); steps--) {
      after = after && this.get(after.index, Direction.next);
      if (after?.enabled) return after;
      before = before && this.get(before.index, Direction.previous);
      if (before?.enabled) return before;
    }
    return null;
  }

  /** The first enabled component in that direction; without `skipDisabled` only the immediate neighbour. */
  next(component: DataComponent, direction: Direction): DataComponent | null {
    let last: DataComponent | null = component;
    let at = this.get(component.index, direction);
    while (at && !at.enabled && this.skipDisabled && at !== component && at !== last) {
      last = at;
      at = this.get(at.index, direction);
    }
    return at?.enabled && at !== component ? at : null;
  }

  get(index: number, direction: Direction): DataComponent | null {
    return this.target.getComponentAt(this.target.layout.next(index, direction));
  }
}
