import { dp } from "app/style/Styles";
import { ItemImageView } from "store/detail/v2/view/ItemImageView";
import { forBuild } from "ztask/target/Param";

const sizes = forBuild({
  phone: {
    poster: { width: dp(120), height: dp(180) },
    tile: { width: dp(180), height: dp(101) },
    block: { width: dp(180), height: dp(135) },
  },
  tablet: {
    poster: { width: dp(184), height: dp(278) },
    tile: { width: dp(184), height: dp(104) },
    block: { width: dp(184), height: dp(138) },
  },
});

/** The picture of what is bought. */
export class PurchaseItemImageView extends ItemImageView {
  constructor() {
    super(false, sizes);
  }
}
