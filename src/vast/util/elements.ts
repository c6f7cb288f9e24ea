/** Readers of child elements by their names. Other elements are passed over. */
export type Readers = Partial<Record<string, (child: Element) => void>>;

/** The text of an element, whether written plainly or as CDATA. */
export function textOf(element: Element): string {
  return element.textContent.trim();
}

export function readChildren(element: Element, readers: Readers, prefix = ""): void {
  for (const child of element.children) {
    const name = nameOf(child, prefix);
    if (Object.hasOwn(readers, name)) readers[name]!(child);
  }
}

export function childrenNamed(element: Element, name: string, prefix = ""): Element[] {
  return Array.from(element.children).filter((child) => nameOf(child, prefix) === name);
}

/** The element's name without the prefix, which it may lack. */
export function nameOf({ tagName }: Element, prefix: string): string {
  return tagName.startsWith(prefix) ? tagName.slice(prefix.length) : tagName;
}
