import { dp } from "app/style/Styles";
import { ImageType } from "store/api/util/ImageType";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";
import { forBuild } from "ztask/target/Param";

const { width, height } = forBuild({
  phone: { width: dp(284), height: dp(222) },
  tablet: { width: dp(364), height: dp(276) },
});

/** Leads two rows of tiles to the whole list. */
export class ListImageTileButton extends LinkButtonDefault {
  constructor() {
    super();
    this.imageType = ImageType.Block4x3;
    this.setFixedSize(width, height);
  }
}
