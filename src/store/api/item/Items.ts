import * as Items from "store/api/item/itemQuestions";

/** The small questions that views ask about items. No item and `TItem.NULL` are answered alike. */
export { Items };
