/** Values by keys of any kind, in the order in which they came. */
export class Dictionary<K, V> {
  private readonly entries = new Map<K, V>();

  set(key: K, value: V): void {
    this.entries.set(key, value);
  }

  get(key: K): V | null {
    return this.entries.get(key) ?? null;
  }

  exists(key: K): boolean {
    return this.entries.has(key);
  }

  remove(key: K): boolean {
    return this.entries.delete(key);
  }

  clear(): void {
    this.entries.clear();
  }

  keys(): K[] {
    return [...this.entries.keys()];
  }

  [Symbol.iterator](): Iterator<V> {
    return this.entries.values();
  }

  toString(): string {
    const text = (value: unknown) => (Array.isArray(value) ? `[${value.join(",")}]` : String(value));
    return `{${[...this.entries].map(([key, value]) => `${text(key)} => ${text(value)}`).join(", ")}}`;
  }
}
