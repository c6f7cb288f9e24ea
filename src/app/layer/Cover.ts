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

  /** Frees the part again, and gives the focus back to its former element. */
  lift(): void {
    this.covered.inert = false;
    this.lastFocused?.focus({ preventScroll: true });
    this.lastFocused = null;
  }
}
