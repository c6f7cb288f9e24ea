/** Records that forms fill in. */
export const FormData = {
  /** The record's own fields and those that its classes reckon, by name. */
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
