import { Behavior } from "zui/core/Behavior";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Display } from "zui/display/Display";

/**
 * Lets the web view itself scroll its target; for a container, that is its `components`.
 *
 * The classes of the page's style sheet also say which way the finger scrolls. Other ways are left to the toolkit's
 * own scrollers around and inside the target. Once the web view begins to scroll, it takes over the touch, and
 * a pressed button is released.
 */
export class NativeWebScrollBehavior extends observed(Behavior, {
  scrollX: true,
  scrollY: true,
}) {
  /** An empty element as large as the content, since the web view doesn't count the layout's padding. */
  private readonly extent = document.createElement("div");

  constructor(target: Display | null = null) {
    super();
    this.target = target;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (this.isRunning) this.applyClass();
  }

  protected override update(changed: Changed<Display>): void {
    if (changed.contentWidth || changed.contentHeight) this.measure();
  }

  protected override startRunning(): void {
    const { element } = this.target!;
    element.addEventListener("scroll", this.keepPosition, { passive: true });
    element.prepend(this.extent);
    this.measure();
    this.applyClass();
  }

  protected override stopRunning(): void {
    const target = this.target!;
    target.element.removeEventListener("scroll", this.keepPosition);
    this.extent.remove();
    target.element.classList.remove("scrollable", "scrollable-x", "scrollable-y");
    target.nativeScrollX = target.nativeScrollY = 0;
  }

  private measure(): void {
    const { contentWidth, contentHeight } = this.target!;
    this.extent.style.width = `${Math.max(1, contentWidth)}px`;
    this.extent.style.height = `${Math.max(1, contentHeight)}px`;
  }

  private applyClass(): void {
    const { scrollX, scrollY } = this;
    const { classList } = this.target!.element;
    classList.toggle("scrollable", scrollX && scrollY);
    classList.toggle("scrollable-x", scrollX && !scrollY);
    classList.toggle("scrollable-y", scrollY && !scrollX);
  }

  /** Tells the target how far it is scrolled: the toolkit finds touched views by their place. */
  private readonly keepPosition = () => {
    const target = this.target!;
    target.nativeScrollX = target.element.scrollLeft;
    target.nativeScrollY = target.element.scrollTop;
  };
}
