/** Lies on a part of the page that takes no input for now, and is not read out. */
export class Cover {
  private lastFocused: HTMLElement | null = null;

  constructor(private readonly covered: HTMLElement) {}

  lay(): void {
    const { activeElement } = document;
    if (activeElement instanceof HTMLElement && this.covered.contains(activeElement))
      this.lastFocused = activeElement;
    this.covered.inert = true;
  }

  /** The page's focus comes back to where it was. */
  lift(): void {
    this.covered.inert = false;
    this.lastFocused?.focus({ preventScroll: true });
    this.lastFocused = null;
  }
}
