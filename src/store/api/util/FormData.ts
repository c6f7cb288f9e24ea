/** Records that forms fill in. */
export const FormData = {
  /** The values of the record's fields and of its classes' getters, by name. */
  toStringMap(record: object): Record<string, unknown> {
    const names = new Set(Object.keys(record));
    let type: unknown = Object.getPrototypeOf(record);
    while (type instanceof Object) {
      for (const [name, accessor] of Object.entries(Object.getOwnPropertyDescriptors(type)))
        if (accessor.get) names.add(name);
      type = Object.getPrototypeOf(type);
    }
    return Object.fromEntries([...names].map((name) => [name, Reflect.get(record, name)]));
  },
};
