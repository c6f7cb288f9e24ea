import type { Slot } from "zsignal/Slot";

/** Works for one view while it is on the display. */
export abstract class MediatorBase<V extends object = object> {
  /** There from `onRegister` to `onRemove`. */
  protected view!: V;
  private slots: Pick<Slot, "remove">[] = [];

  preRegister(): void {
    this.onRegister();
  }

  /** For subclasses: listen here, and wire the view. */
  onRegister(): void {}

  preRemove(): void {
    this.onRemove();
  }

  /** Lets go of all that was handed to `mediate`. */
  onRemove(): void {
    const { slots } = this;
    this.slots = [];
    for (const slot of slots) slot.remove();
  }

  getViewComponent(): V | null {
    return this.view;
  }

  setViewComponent(view: object | null): void {
    this.view = view as V;
  }

  /** Keeps a listener for as long as the view stays: `this.mediate(signal.add(...))`. */
  protected mediate(slot: Pick<Slot, "remove">): void {
    this.slots.push(slot);
  }
}
