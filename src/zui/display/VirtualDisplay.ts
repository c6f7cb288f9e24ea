import { Display } from "zui/display/Display";

/**
 * A display that knows the number of its children, and has each only while it is needed. Its layout asks for those in
 * view and gives the others back; the owner makes them, and may keep them for reuse.
 */
export class VirtualDisplay extends Display {
  /** Returns a display that is ready to show the item at the index. */
  requestChild: ((index: number) => Display) | null = null;
  /** Takes a display back, or returns false to leave it in place. */
  releaseChild: ((child: Display) => boolean) | null = null;
  /** The children that exist now, by index. */
  readonly visibleChildren = new Map<number, Display>();
  private count = 0;

  override get numChildren(): number {
    return this.count;
  }

  /** Sets the number of children. Those that exist stay until the layout has looked at them. */
  populate(count: number): void {
    this.count = count;
    this.invalidateProperty("children");
  }

  override getChildAt(index: number): Display | null {
    if (index < 0 || index >= this.count) return null;
    const there = this.visibleChildren.get(index);
    if (there) return there;
    const child = this.requestChild?.(index);
    if (!child) return null;
    this.visibleChildren.set(index, child);
    child.index = index;
    const next = this.inOrder.find((other) => other.index > index);
    this.attach(child, next ?? null); // screen readers follow this order
    return child;
  }

  override releaseChildAt(index: number): void {
    const child = this.visibleChildren.get(index);
    if (!child || this.releaseChild?.(child) === false) return;
    this.visibleChildren.delete(index);
    this.detach(child);
  }

  /** Gives every child back and forgets those that the owner refuses. */
  removeChildren(): void {
    for (const index of [...this.visibleChildren.keys()]) this.releaseChildAt(index);
    for (const child of this.visibleChildren.values()) this.detach(child);
    this.visibleChildren.clear();
    this.populate(0);
  }

  protected override get present(): readonly Display[] {
    return [...this.visibleChildren.values()];
  }

  private get inOrder(): Display[] {
    return [...this].sort((a, b) => a.index - b.index);
  }

  // Its children come and go through `getChildAt` and `releaseChildAt` alone.
  override addChildAt(): void {}

  override removeChild(): void {}

  override removeChildAt(): void {}

  override getDisplayUnder(x: number, y: number): Display | null {
    if (!this.isUnder(x, y)) return null;
    for (const child of this.inOrder) {
      const found = child.getDisplayUnder(x + this.scrollX - child.x, y + this.scrollY - child.y);
      if (found) return found;
    }
    return this;
  }
}
