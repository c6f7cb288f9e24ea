import { forBuild } from "ztask/target/Param";
import { Screen } from "zui/event/Screen";

/** Whether a phone lies on its side. Then a small picture beside the title takes the place of the large one. */
export const isTurnedPhone: () => boolean = forBuild({
  phone: () => Screen.primary.width > Screen.primary.height,
  tablet: () => false,
});
