/** Takes the page's focus from the element inside that has it, and gives that element back. */
export function releaseFocus(within: Element): HTMLElement | null {
  const { activeElement } = document;
  if (!(activeElement instanceof HTMLElement) || !within.contains(activeElement)) return null;
  activeElement.blur();
  return activeElement;
}
