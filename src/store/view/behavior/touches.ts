/** The events of a user who touches, scrolls or types. */
const touches = ["pointerdown", "wheel", "keydown"];

export function onTouch(element: HTMLElement, listener: () => void): void {
  for (const touch of touches) element.addEventListener(touch, listener, { capture: true, passive: true });
}
