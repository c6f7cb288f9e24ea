import { SelectableList } from "zdata/SelectableList";
import { ListCollection } from "zui/container/ListCollection";
import { ComponentPool } from "zui/core/ComponentPool";
import { DataComponent } from "zui/core/DataComponent";
import type { Display } from "zui/display/Display";
import { VirtualDisplay } from "zui/display/VirtualDisplay";

/**
 * Shows a list of any length: only the items in view have a component, and one that scrolls away is used again. The
 * layout needs the length of its cells.
 */
export class VirtualListCollection extends ListCollection {
  declare readonly components: VirtualDisplay;
  /** Keeps components that have scrolled out of view. */
  dontCull = false;

  constructor() {
    super();
    this.pool = new ComponentPool(DataComponent);
    const { components } = this;
    components.clip = true;
    components.role = "list";
    components.requestChild = (index) => this.requestComponent(index);
    components.releaseChild = (child) => this.releaseComponent(child as DataComponent);
  }

  /** Makes the components, and keeps the unused ones. */
  get pool(): ComponentPool {
    return this.factory as ComponentPool;
  }

  set pool(pool: ComponentPool) {
    this.factory = pool;
  }

  get visibleChildIndices(): number[] {
    return [...this.components.visibleChildren.keys()];
  }

  /** Null while it is out of view. */
  override get selectedComponent(): DataComponent | null {
    return (this.components.visibleChildren.get(this.selectedIndex) as DataComponent | undefined) ?? null;
  }

  override set selectedComponent(component: DataComponent | null) {
    super.selectedComponent = component;
  }

  /** Gives every component back to the pool, even with `dontCull`. */
  releaseAll(): void {
    const { dontCull, components } = this;
    this.dontCull = false;
    for (const index of this.visibleChildIndices) components.releaseChildAt(index);
    this.dontCull = dontCull;
    components.invalidateProperty("children");
  }

  protected override createContent(): Display {
    return new VirtualDisplay();
  }

  /** Gives each component in view the item that is at its place now. */
  protected override showItems(): void {
    const { components, factory, boundedDataRange, dontCull } = this;
    const { start, end } = boundedDataRange;
    this.dontCull = false;
    for (const [index, component] of [...components.visibleChildren] as [number, DataComponent][]) {
      const item = this.childData!.get(start + index);
      if (start + index >= end || !factory.suits(component, item)) components.releaseChildAt(index);
      else this.updateComponent(component, item);
    }
    this.dontCull = dontCull;
    components.populate(end - start);
  }

  protected override addItems(): void {
    this.showItems();
  }

  protected override replaceItems(): void {
    this.showItems();
  }

  /** Keeps the same item selected. A `SelectableList` keeps its own selection. */
  protected override removeItems(positions: readonly number[]): void {
    this.showItems();
    if (this.childData instanceof SelectableList) return;
    const before = positions.filter((position) => position <= this.selectedIndex).length;
    this.selectedIndex = Math.min(this.selectedIndex - before, this.numComponents - 1);
  }

  private requestComponent(index: number): DataComponent {
    const item = this.childData!.get(this.boundedDataRange.start + index);
    const component = this.createComponent(item);
    if (!component.element.hasAttribute("role")) component.role = "listitem";
    component.container = this;
    component.selected = index === this.selectedIndex;
    this.updateComponent(component, item);
    return component;
  }

  private releaseComponent(component: DataComponent): boolean {
    if (this.dontCull) return false;
    component.selected = component.focused = component.pressed = false;
    component.container = null;
    this.pool.add(component);
    return true;
  }
}
