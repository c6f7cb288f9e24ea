/** The colour of buttons and links, and of what is pressed. */
export const BRAND = 0x1174bb;
/** The lines between the parts of a view. */
export const KEYLINE = 0xdbdad9;
