import type { Answer } from "app/mvc/Answer";
import type { TItem } from "store/api/item/TItem";

/** The details that are on their way, by the ids of their items. */
export class DetailLoads extends Map<string, Answer<TItem>> {}
