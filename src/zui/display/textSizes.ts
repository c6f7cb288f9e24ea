export interface Size {
  readonly width: number;
  readonly height: number;
}

/** The part of a text that measuring needs. */
export interface Measurable {
  readonly element: HTMLElement;
  /** Whether the size is out of date: reading it has the text measured first. */
  stale: boolean;
  /** Whether the height follows from the text. */
  readonly ownsHeight: boolean;
  readonly valid: boolean;
  /** Texts with the same key have the same size. Null for a text that may differ from all others. */
  readonly sizeKey: string | null;
  /** Writes what has changed to the page. */
  validate(): void;
  takeSize(size: Size): void;
}

/** Sizes by key, as long as the page has the same fonts. */
const sizes = new Map<string, Size>();
const MOST_SIZES = 2000;

const waiting = new Set<Measurable>();

export function knownSize({ sizeKey }: Measurable): Size | undefined {
  return sizeKey === null ? undefined : sizes.get(sizeKey);
}

export function forgetSizes(): void {
  sizes.clear();
}

/** Has the text measured with the others, when all changes are written or when a size is read. */
export function measureLater(text: Measurable): void {
  text.stale = true;
  waiting.add(text);
}

/** Writes and measures all waiting texts, since a size is being read. */
export function measureNow(): void {
  for (const text of waiting) {
    text.validate();
    text.validate(); // writes the width that the first call has taken from the parent
  }
  measureTexts();
}

/** Measures the texts that are written, so that the page lays out once for all of them. */
export function measureTexts(): void {
  if (waiting.size === 0) return;
  const texts = [...waiting];
  waiting.clear();
  const unknown = new Map<string | Measurable, Measurable[]>();
  for (const text of texts) {
    if (!text.stale) continue; // the text is being written, and will be queued again
    text.stale = false;
    if (!text.ownsHeight) continue;
    // A text whose new width isn't written yet is measured for itself, and again later.
    const key = (text.valid && text.sizeKey) || text;
    const size = typeof key === "string" && sizes.get(key);
    if (size) {
      text.takeSize(size);
      continue;
    }
    const alike = unknown.get(key);
    if (alike) alike.push(text);
    else unknown.set(key, [text]);
  }
  if (unknown.size === 0) return;
  if (sizes.size + unknown.size > MOST_SIZES) sizes.clear();
  const groups = [...unknown];
  const measured = measureElements(groups.map(([, [text]]) => text!.element));
  groups.forEach(([key, alike], index) => {
    const size = measured[index]!;
    if (typeof key === "string") sizes.set(key, size);
    for (const text of alike) text.takeSize(size);
  });
}

const sizeOf = (element: HTMLElement): Size => ({
  width: element.clientWidth,
  height: element.clientHeight,
});

/** Measures the elements. Detached and hidden ones are put into the page for that moment. */
function measureElements(elements: readonly HTMLElement[]): Size[] {
  const sizes = elements.map((element) => (element.isConnected ? sizeOf(element) : null));
  const moved = elements.flatMap((element, index) => {
    const { firstChild, parentNode: parent, nextSibling: next } = element;
    const isEmpty = !(element instanceof HTMLInputElement) && (!firstChild || firstChild.nodeValue === "");
    if (sizes[index]?.width || isEmpty) return [];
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
