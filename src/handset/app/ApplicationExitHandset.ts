import { HandsetApi } from "handset/api/HandsetApi";
import { ApplicationExit } from "store/app/ApplicationExit";
import { need } from "zinject/need";

export class ApplicationExitHandset extends ApplicationExit {
  private readonly handsetApi = need(HandsetApi);

  override invoke(): void {
    this.handsetApi.exitApp();
  }
}
