import { dp } from "app/style/Styles";
import { forBuild } from "ztask/target/Param";

/** The height of the header, and of the footer. */
export const barHeight = dp(forBuild({ phone: 46, tablet: 52 }));
