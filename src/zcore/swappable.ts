/** Passes every use on to a strategy that can be replaced while the app runs. */
export type Swappable<T> = T & { use(strategy: T): void };

export function swappable<T extends object>(first: T): Swappable<T> {
  let strategy = first;
  const use = (next: T) => {
    strategy = next;
  };
  return new Proxy({} as Swappable<T>, {
    get: (_, key) => (key === "use" ? use : Reflect.get(strategy, key, strategy)),
  });
}
