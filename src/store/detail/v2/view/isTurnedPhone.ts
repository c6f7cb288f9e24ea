import { forBuild } from "ztask/target/Param";
import { Screen } from "zui/event/Screen";

/** A phone that is wider than high has no room for the large picture. A small one beside the title stands for it. */
export const isTurnedPhone: () => boolean = forBuild({
  phone: () => Screen.primary.width > Screen.primary.height,
  tablet: () => false,
});
