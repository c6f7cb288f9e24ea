export interface Size {
  readonly width: number;
  readonly height: number;
}

const sizeOf = (element: HTMLElement): Size => ({
  width: element.clientWidth,
  height: element.clientHeight,
});

/**
 * Reads the sizes of many elements, so that the page lays out once for all of them. What isn't laid out,
 * being detached or in a hidden part, is shown to the page for the moment of the measurement.
 */
export function measureElements(elements: readonly HTMLElement[]): Size[] {
  const sizes = elements.map((element) => (element.isConnected ? sizeOf(element) : null));
  const moved = elements.flatMap((element, index) => {
    if (sizes[index]?.width || !element.hasChildNodes()) return [];
    const { parentNode: parent, nextSibling: next } = element;
    document.body.append(element);
    return [{ element, index, parent, next }];
  });
  for (const { element, index } of moved) sizes[index] = sizeOf(element);
  for (const { element, parent, next } of moved.reverse()) {
    if (parent) parent.insertBefore(element, next);
    else element.remove();
  }
  return sizes.map((size) => size ?? { width: 0, height: 0 });
}
