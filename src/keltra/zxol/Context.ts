import { LocalyticsTrackUser } from "keltra/account/localytics/LocalyticsTrackUser";
import { account } from "keltra/zxol/account/registrations";
import { catalogue } from "keltra/zxol/catalogue/registrations";
import { playback } from "keltra/zxol/playback/registrations";
import { startup } from "keltra/zxol/startup/registrations";
import { DefaultContext } from "store/context/DefaultContext";
import { EditAccountDetails } from "zxol/account/AccountRequests";

/** The app as it runs: with the firm's own commands, some of them in place of the service client's. */
export class Context extends DefaultContext {
  protected override registerClasses(): void {
    super.registerClasses();
    this.add(startup);
    this.add(account);
    this.add(catalogue);
    this.add(playback);
  }

  protected override initializeDefaults(): void {
    super.initializeDefaults();
    const { injector } = this;
    // A user's choice about tracking takes effect at once.
    injector
      .getInstance(EditAccountDetails)
      .completed.add(() => injector.getInstance(LocalyticsTrackUser).dispatch());
  }
}
