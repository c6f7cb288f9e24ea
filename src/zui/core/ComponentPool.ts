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

  /** Takes a waiting component of the item's class, ready for the item; null where none waits. */
  getPooled(item: unknown): DataComponent | null {
    const waiting = this.componentPools.get(this.getComponentType(item));
    const component = waiting && this.take(waiting, item);
    if (!component) return null;
    component.setLaidOut(true);
    if (isReusable(component) && !same(component.data, this.dataOf(item))) component.prepareForReuse();
    return component;
  }

  /** Takes back a component that its owner no longer uses. While it waits, it costs the page no layout. */
  add(component: DataComponent): void {
    const pool = this.componentPools.get(component.constructor);
    if (pool) pool.push(component);
    else this.componentPools.set(component.constructor, [component]);
    component.setLaidOut(false);
  }

  /** Empties the pool, and returns the components that waited in it. */
  clear(): DataComponent[] {
    const waiting = [...this.componentPools.values()].flat();
    this.componentPools.clear();
    return waiting;
  }

  protected waitingOf(type: unknown): readonly DataComponent[] {
    return this.componentPools.get(type) ?? [];
  }

  /** Takes one of the waiting components for the item: the one that came back last. */
  protected take(waiting: DataComponent[], _item: unknown): DataComponent | undefined {
    return waiting.pop();
  }

  /** The data that a component gets for the item. */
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
