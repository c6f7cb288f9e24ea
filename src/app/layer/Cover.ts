/** Keeps input and screen readers away from a part of the page. */
export class Cover {
  private lastFocused: HTMLElement | null = null;

  constructor(private readonly covered: HTMLElement) {}

  lay(): void {
    const { activeElement } = document;
    if (activeElement instanceof HTMLElement && this.covered.contains(activeElement))
      this.lastFocused = activeElement;
    this.covered.inert = true;
  }

  /** Frees the part again, and gives the focus back to its former element, unless something else has it. */
  lift(): void {
    this.covered.inert = false;
    if (this.lastFocused && !isFocusOnShow()) this.lastFocused.focus({ preventScroll: true });
    this.lastFocused = null;
  }
}

/** Whether the page's focus is on something that can be seen and used: a view that has left may still hold it. */
export function isFocusOnShow(): boolean {
  const { activeElement, body } = document;
  return activeElement !== null && activeElement !== body && canHaveFocus(activeElement);
}

/** Whether the element, which has had the focus, is still there to be used. */
export function canHaveFocus(element: Element): boolean {
  return element.isConnected && !element.closest(":disabled, [inert]") && isShown(element);
}

export function isShown(element: Element): boolean {
  return getComputedStyle(element).visibility === "visible";
}
