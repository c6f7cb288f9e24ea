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
    this.view.title.value = LocaleStrings.get("footer-version") + this.config.appVersion;
    this.mediate(this.navigationModel.changed.add(() => this.showMenu()));
    this.showMenu();
  }

  private showMenu(): void {
    const { footer } = this.navigationModel;
    if (footer) this.view.data = footer;
  }
}
