// Parts of the language's library that the oldest web views of the build lack. The entries import this first.
Object.hasOwn ??= (object, key) => Object.prototype.hasOwnProperty.call(object, key);

for (const { prototype } of [Array, String]) {
  if ("at" in prototype) continue;
  Object.defineProperty(prototype, "at", {
    value(this: ArrayLike<unknown>, index: number) {
      const place = Math.trunc(index) || 0;
      return this[place < 0 ? place + this.length : place];
    },
  });
}
