import { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { BuildConstants } from "BuildConstants";
import { Market } from "handset/api/market/Market";
import { compareVersions } from "keltra/zxol/startup/compareVersions";
import { Query } from "odata/Query";
import { App } from "store/api/App";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { ApplicationExit } from "store/app/ApplicationExit";
import { need } from "zinject/need";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

interface AppVersions {
  /** The version for every platform, despite its name. */
  readonly android?: { readonly version: string; readonly forceUpdate: boolean };
}

const text = (key: string) => LocaleStrings.get(`check-app-version-${key}`);

export class CheckAppVersionCommand extends ODataServiceCommand {
  private readonly applicationExit = need(ApplicationExit);

  static query(): Query {
    return Query.on("CheckAppVersion");
  }

  override execute(): void {
    this.load(CheckAppVersionCommand.query());
  }

  protected override loadCompleted({ android }: AppVersions): void {
    if (android?.forceUpdate && compareVersions(android.version, App.version) > 0)
      this.forceUpdate(android.version);
    else this.completed();
  }

  /** Ends the start-up: the alert stays open, and this command is never answered. */
  private forceUpdate(version: string): void {
    const update = { title: text("update"), type: AlertActionType.CustomAction("Update") };
    const exit = { title: text("exit"), type: AlertActionType.CustomAction("Exit") };
    this.raiseAlert.dispatch(
      new Alert(null, {
        title: text("title"),
        body: text("body-prefix") + version + text("body-postfix"),
        actions: [update, exit],
        actioned: (_alert, action) => {
          if (action === update) Market.open(BuildConstants.AppPackage);
          if (action === exit) this.applicationExit.invoke();
        },
        needsAnswer: true,
      }),
    );
  }
}
