import { same } from "zcore/Enum";
import { ComponentFactory, type ComponentClass } from "zui/core/ComponentFactory";
import type { DataComponent } from "zui/core/DataComponent";
import { isReusable } from "zui/core/Reusable";

/** Hands out the components that were given back to it before it makes new ones. */
export class ComponentPool extends ComponentFactory {
  private readonly componentPools = new Map<unknown, DataComponent[]>();

  override create(item: unknown): DataComponent | null {
    return this.getPooled(item) ?? super.create(item);
  }

  /** A component of the item's class that waits here, ready for the item. */
  getPooled(item: unknown): DataComponent | null {
    const waiting = this.componentPools.get(this.getComponentType(item));
    const component = waiting && this.take(waiting, item);
    if (!component) return null;
    component.setLaidOut(true);
    if (isReusable(component) && !same(component.data, this.dataOf(item))) component.prepareForReuse();
    return component;
  }

  /** Takes a component that its owner has no use for. What waits here costs the page no layout. */
  add(component: DataComponent): void {
    const pool = this.componentPools.get(component.constructor);
    if (pool) pool.push(component);
    else this.componentPools.set(component.constructor, [component]);
    component.setLaidOut(false);
  }

  /** Lets go of all that wait, and gives them back. */
  clear(): DataComponent[] {
    const waiting = [...this.componentPools.values()].flat();
    this.componentPools.clear();
    return waiting;
  }

  protected waitingOf(type: unknown): readonly DataComponent[] {
    return this.componentPools.get(type) ?? [];
  }

  /** Takes one out for the item: the one that came back last. */
  protected take(waiting: DataComponent[], _item: unknown): DataComponent | undefined {
    return waiting.pop();
  }

  /** What a component gets as its data for the item. */
  protected dataOf(item: unknown): unknown {
    return item;
  }

  protected override getDefaultComponentType(item: unknown): ComponentClass {
    const type = super.getDefaultComponentType(item);
    if (type) return type;
    throw new Error(
      "'ComponentPool.getComponentType' must be set with a function returning the type of Component to represent the data provided.",
    );
  }
}
