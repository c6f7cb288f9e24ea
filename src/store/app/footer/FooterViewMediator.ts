import { NavigationModel } from "store/api/app/NavigationModel";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import type { FooterHandset } from "store/app/footer/FooterHandset";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";
import { Config } from "zxol/config/Config";

export class FooterViewMediator extends Mediator<FooterHandset> {
  private readonly navigationModel = need(NavigationModel);
  private readonly config = need(Config);

  override onRegister(): void {
    this.mediate(this.navigationModel.changed.add(() => this.update()));
    this.update();
  }

  /** Writes the version anew, too: it may be complete only by the time the menu's links come. */
  private update(): void {
    const { view, navigationModel, config } = this;
    view.title.value = LocaleStrings.get("footer-version") + config.appVersion;
    if (navigationModel.footer) view.data = navigationModel.footer;
  }
}
