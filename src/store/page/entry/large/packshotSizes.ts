import { dp } from "app/style/Styles";
import { forBuild } from "ztask/target/Param";

/** The tiles in the rows of a page, and the gap between two of them. */
export const packshotSizes = forBuild({
  phone: {
    poster: { width: dp(80), height: dp(120) },
    tile: { width: dp(138), height: dp(107) },
    heroWidth: dp(284),
    gap: dp(17),
  },
  tablet: {
    poster: { width: dp(174), height: dp(290) },
    tile: { width: dp(232), height: dp(167) },
    heroWidth: dp(364),
    gap: dp(16),
  },
});
