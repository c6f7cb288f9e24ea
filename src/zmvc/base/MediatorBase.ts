import type { Slot } from "zsignal/Slot";

type Mediated = Pick<Slot, "enabled" | "remove">;

/** Works for one view while it is on the display. */
export abstract class MediatorBase<V extends object = object> {
  /** There from `onRegister` to `onRemove`. */
  protected view!: V;
  private slots: Mediated[] = [];

  preRegister(): void {
    this.onRegister();
  }

  /** Subclasses add their listeners here, and wire the view. */
  onRegister(): void {}

  preRemove(): void {
    this.onRemove();
  }

  /** Removes all listeners that were handed to `mediate`. A running dispatch passes them over, too. */
  onRemove(): void {
    const { slots } = this;
    this.slots = [];
    for (const slot of slots) {
      slot.enabled = false;
      slot.remove();
    }
  }

  getViewComponent(): V | null {
    return this.view;
  }

  setViewComponent(view: object | null): void {
    this.view = view as V;
  }

  /** Keeps a listener for as long as the view stays: `this.mediate(signal.add(...))`. */
  protected mediate(slot: Mediated): void {
    this.slots.push(slot);
  }

  /** Sets callbacks of the view for as long as it stays: `this.wire(this.view, { closed: () => this.save() })`. */
  protected wire<T extends object>(view: T, callbacks: Partial<T>): void {
    Object.assign(view, callbacks);
    const none = Object.fromEntries(Object.keys(callbacks).map((name) => [name, null]));
    this.mediate({ enabled: true, remove: () => void Object.assign(view, none) });
  }
}
