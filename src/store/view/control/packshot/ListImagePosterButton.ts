import { dp } from "app/style/Styles";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";
import { forBuild } from "ztask/target/Param";

const { width, height } = forBuild({
  phone: { width: dp(284), height: dp(120) },
  tablet: { width: dp(364), height: dp(290) },
});

/** Leads a row of posters to the whole list. */
export class ListImagePosterButton extends LinkButtonDefault {
  constructor() {
    super();
    this.setFixedSize(width, height);
  }
}
