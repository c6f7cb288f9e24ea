import { VantoriAction } from "keltra/app/action/VantoriAction";
import { ActionInterceptorBase } from "store/api/app/action/ActionInterceptorBase";
import { VantoriStaticPaths } from "vantori/api/page/VantoriStaticPaths";
import { need } from "zinject/need";
import { forBuild } from "ztask/target/Param";

/** Leads to the product's own pages. */
export class VantoriActionInterceptor extends ActionInterceptorBase<typeof VantoriAction> {
  private readonly vantoriStaticPaths = need(VantoriStaticPaths);
  /** Phones have a page for it, tablets an alert. */
  private readonly hasRestrictedPage = forBuild({ phone: true, tablet: false });

  constructor() {
    super(VantoriAction);
  }

  protected intercept({ name }: VantoriAction): void {
    const { WELCOME, PLAYBACK_RESTRICTED } = this.vantoriStaticPaths;
    if (name === "ShowWelcomeScreen") this.pushPath(WELCOME);
    if (name === "ShowPlaybackRestricted" && this.hasRestrictedPage) this.pushPath(PLAYBACK_RESTRICTED);
  }
}
