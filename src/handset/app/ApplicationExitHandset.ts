import { HandsetApi } from "handset/api/HandsetApi";
import { ApplicationExit } from "store/app/ApplicationExit";
import type { Injects } from "zinject/Injects";

export class ApplicationExitHandset extends ApplicationExit {
  handsetApi!: HandsetApi;

  static override inject(): Injects<ApplicationExitHandset> {
    return { handsetApi: HandsetApi };
  }

  override invoke(): void {
    this.handsetApi.exitApp();
  }
}
