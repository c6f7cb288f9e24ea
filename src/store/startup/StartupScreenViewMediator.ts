import { Startup } from "app/startup/Startup";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import type { StartupScreenView } from "store/startup/StartupScreenView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

/** Starts the app as soon as there is something to see. */
export class StartupScreenViewMediator extends Mediator<StartupScreenView> {
  private readonly startup = need(Startup);

  override onRegister(): void {
    const { startup, view } = this;
    this.mediate(startup.progressed.add(({ info }) => view.updateProgress(info)));
    this.mediate(
      startup.dispatch().completed.addOnce(() => {
        view.updateProgress(LocaleStrings.get("startup-initializing"));
      }),
    );
  }
}
