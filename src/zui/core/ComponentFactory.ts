import { DataComponent } from "zui/core/DataComponent";
import type { Skin } from "zui/core/Skin";

export type ComponentClass = new (...args: any[]) => DataComponent;
export type SkinClass = new () => Skin;

/** Declared as methods, so that a hook may name a narrower type for its items. */
interface Hooks {
  component(item: unknown): DataComponent;
  skin(item: unknown): Skin;
  getComponentType(item: unknown): ComponentClass | null;
  setData(component: DataComponent, item: unknown): void;
}

/** Makes the views for the items of a list. */
export class ComponentFactory {
  /** Chooses the class for an item. */
  getComponentType: Hooks["getComponentType"] = (item) => this.getDefaultComponentType(item);
  /** Gives a component its item, in place of its `data`. */
  setDataHandler: Hooks["setData"] | null = null;

  constructor(
    /** The class of every component, or a function that makes one for an item. */
    public component: ComponentClass | Hooks["component"] | null = null,
    /** The skin class of every component, or a function that makes a skin for an item. */
    public skin: SkinClass | Hooks["skin"] | null = null,
  ) {}

  /** A component without its item; null where there is no class for it. */
  create(item: unknown): DataComponent | null {
    if (makesComponents(this.component)) return this.component(item);
    const type = this.getComponentType(item);
    if (!type) return null;
    const skin = this.createSkin(item);
    return skin ? new type(skin) : new type();
  }

  setData(component: DataComponent, item: unknown): void {
    if (this.setDataHandler) this.setDataHandler(component, item);
    else component.data = item;
  }

  /** Whether a component is of the class that the factory would make for the item. */
  suits(component: DataComponent, item: unknown): boolean {
    // The class that a function gives is known only from a component that it has made.
    const type = makesComponents(this.component)
      ? this.component(item).constructor
      : this.getComponentType(item);
    return component.constructor === type;
  }

  protected getDefaultComponentType(_item: unknown): ComponentClass | null {
    return makesComponents(this.component) ? null : this.component;
  }

  private createSkin(item: unknown): Skin | null {
    const { skin } = this;
    if (!skin) return null;
    return isClass(skin) ? new skin() : skin(item);
  }
}

function makesComponents(component: ComponentFactory["component"]): component is Hooks["component"] {
  return component !== null && !isClass(component);
}

function isClass<C extends ComponentClass | SkinClass>(made: C | ((item: unknown) => unknown)): made is C {
  return Object.getOwnPropertyDescriptor(made, "prototype")?.writable === false; // only a class's is read-only
}
