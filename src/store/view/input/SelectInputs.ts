import type { SelectOption } from "zui/input/SelectDisplay";

export const SelectInputs = {
  /** An option for each entry, in the map's order. */
  createOptionsFromMap(map: ReadonlyMap<string, unknown>): SelectOption[] {
    return [...map].map(([value, label]) => ({ value, label: String(label) }));
  },
};
