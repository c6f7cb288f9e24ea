import { forBuild } from "ztask/target/Param";
import { Color } from "zui/display/Color";

/** Dims what a layer covers. */
export const backdrop = forBuild({ phone: new Color(0x0b202f, 0.95), tablet: new Color(0x000000, 0.8) });
