import { list } from "../wire/Listing";
import type { Resources } from "./Resources";

export const catalogue = {
  "GET Items": (ask, { catalogue }) => list(ask, catalogue.items),
} satisfies Partial<Resources>;
