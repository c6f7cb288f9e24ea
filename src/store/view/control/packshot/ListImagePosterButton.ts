import { dp } from "app/style/Styles";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";
import { forBuild } from "ztask/target/Param";

const [width, height] = forBuild({ phone: [dp(284), dp(120)], tablet: [dp(364), dp(290)] }) as [
  number,
  number,
];

/** Leads a row of posters to the whole list. */
export class ListImagePosterButton extends LinkButtonDefault {
  constructor() {
    super();
    this.setFixedSize(width, height);
  }
}
