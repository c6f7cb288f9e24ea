import { clamp } from "zcore/util/Floats";
import { ArrayList } from "zdata/ArrayList";
import type { List } from "zdata/List";
import type { ListEvent } from "zdata/ListEvent";
import { SelectableList } from "zdata/SelectableList";
import { ComponentPool } from "zui/core/ComponentPool";
import { ItemContainer } from "zui/core/ItemContainer";
import { hook } from "zui/core/observed";

/** Priority before the list's ordinary listeners: one that changes the list again finds this change shown. */
const EARLY = 1;

/** Positions in a list; the end is excluded. */
interface DataRange {
  readonly start: number;
  readonly end: number;
}

/**
 * Shows a list, or a window of it, a component for each item, and follows its changes. The selection of a
 * selectable list and the selected component follow each other.
 */
export class ListCollection extends ItemContainer {
  static {
    hook(this, "data", {
      before(collection, value) {
        if (value == null) collection.removeChildListener();
      },
    });
  }

  /** The window asked for. An end of -1 is the end of the list; -2 leaves its last two items out. */
  dataRange: DataRange = { start: 0, end: -1 };
  /** The items that have components. */
  protected boundedDataRange: DataRange = { start: 0, end: 0 };
  /** Whether the collection is updating its components: the selections don't follow each other then. */
  protected replacingItems = false;
  private list: List<unknown> | null = null;
  private changes = 0;

  /** Whether only a window of the list was asked for. */
  get hasDataRange(): boolean {
    const { start, end } = this.dataRange;
    return start > 0 || end !== -1;
  }

  get childData(): List<unknown> | null {
    return this.list;
  }

  set childData(list: List<unknown> | null) {
    this.removeChildListener();
    this.list = list ?? new ArrayList();
    this.updateDataRange();
    const { start, end } = this.boundedDataRange;
    this.whileReplacing(() => this.showItems(span(start, end).map((position) => this.list!.get(position))));
    this.addChildListener();
  }

  override get selectedIndex(): number {
    return super.selectedIndex;
  }

  override set selectedIndex(index: number) {
    super.selectedIndex = index;
    const { list } = this;
    if (!(list instanceof SelectableList) || index < 0) return;
    if (this.replacingItems || (this.hasDataRange && !this.focused)) return;
    const position = index + this.boundedDataRange.start;
    if (position < Math.min(this.boundedDataRange.end, list.length)) list.selectedIndex = position;
  }

  /** Shows only these positions of the list. */
  setDataRange(start: number, end = -1): void {
    this.dataRange = { start, end: Math.trunc(end) };
    if (this.list) this.childData = this.list;
  }

  override focus(): void {
    const { list } = this;
    if (this.enabled && !this.selectedComponent && list instanceof SelectableList && !list.isEmpty()) {
      const { start, end } = this.boundedDataRange;
      list.selectedIndex = clamp(clamp(list.selectedIndex, start, end - 1), 0, list.length - 1);
    }
    super.focus();
  }

  override removeComponentAt(index: number): void {
    const { factory } = this;
    const component = this.getComponentAt(index);
    super.removeComponentAt(index);
    // Subclasses know better when their components may be used again.
    if (component && factory instanceof ComponentPool && this.constructor === ListCollection)
      factory.add(component);
  }

  protected override updateData(list: List<unknown>): void {
    this.childData = list;
  }

  protected updateDataRange(): void {
    const length = this.list?.length ?? 0;
    const { start, end } = this.dataRange;
    const first = clamp(start, 0, length);
    const last = end === -1 ? length : end < 0 ? length + end : Math.min(length, end);
    this.boundedDataRange = { start: first, end: Math.max(first, last) };
  }

  protected addItems(positions: readonly number[]): void {
    this.forEach(positions, (position) => {
      const item = this.list!.get(position);
      const component = this.createComponent(item);
      this.addComponentAt(component, position);
      this.updateComponent(component, item);
    });
  }

  protected removeItems(positions: readonly number[]): void {
    this.forEach([...positions].reverse(), (position) => this.removeComponentAt(position));
  }

  /** Shows new items. A component stays where it has the class that the new item asks for. */
  protected replaceItems(positions: readonly number[]): void {
    const { start, end } = this.boundedDataRange;
    this.whileReplacing(() => {
      this.forEach(positions, (position) => {
        if (position < start || position >= end) return;
        const index = position - start;
        const item = this.list!.get(position);
        let component = this.getComponentAt(index)!;
        if (!this.factory.suits(component, item)) {
          this.removeComponentAt(index);
          this.addComponentAt((component = this.createComponent(item)), index);
        }
        this.updateComponent(component, item);
      });
    });
  }

  /** Calls `show` for each position. If that changes the list, the positions are stale, and all is shown anew. */
  private forEach(positions: readonly number[], show: (position: number) => void): void {
    const { changes } = this;
    for (const position of positions) {
      show(position);
      if (changes === this.changes) continue;
      this.childData = this.list;
      return;
    }
  }

  private whileReplacing(action: () => void): void {
    this.replacingItems = true;
    try {
      action();
    } finally {
      this.replacingItems = false;
    }
    if (this.list instanceof SelectableList) this.selectionChanged(this.list);
  }

  private addChildListener(): void {
    this.list?.changed.addWithPriority(this.listChanged, EARLY);
    if (this.list instanceof SelectableList) this.list.selectionChanged.add(this.selectionChanged);
  }

  private removeChildListener(): void {
    this.list?.changed.remove(this.listChanged);
    if (this.list instanceof SelectableList) this.list.selectionChanged.remove(this.selectionChanged);
  }

  private readonly listChanged = ({ type, location }: ListEvent) => {
    const positions = location.name === "Range" ? span(location.start, location.end) : location.indices;
    this.changes++;
    if (type.name === "Replace") this.replaceItems(positions);
    // Items that come or go before a window move others into it.
    else if (this.hasDataRange) this.childData = this.list;
    else {
      this.updateDataRange();
      if (type.name === "Add") this.addItems(positions);
      else this.removeItems(positions);
    }
  };

  private readonly selectionChanged = (list: SelectableList<unknown>) => {
    const { start, end } = this.boundedDataRange;
    const position = list.selectedIndex;
    if (this.replacingItems) return;
    if (position === -1) this.selectedIndex = -1;
    else if (position >= start && position < end) this.selectedIndex = position - start;
  };
}

function span(start: number, end: number): number[] {
  return Array.from({ length: end - start }, (_, i) => start + i);
}
