import { forBuild } from "ztask/target/Param";

/** The colour of buttons and links, and of what is pressed. */
export const BRAND = 0x1174bb;
/** The lines between the parts of a view. */
export const KEYLINE = 0xdbdad9;
/** The ground of the bars, of panels, and of the account's pages. */
export const GROUND = forBuild({ phone: 0x00212f, tablet: 0x09212e });
