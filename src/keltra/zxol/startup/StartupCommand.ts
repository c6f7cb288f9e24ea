import { LoadAlerts } from "app/alert/LoadAlerts";
import { LoadConfig } from "app/config/LoadConfig";
import type { ActionSequence } from "app/mvc/ActionSequence";
import { App } from "store/api/App";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import type { Injects } from "zinject/Injects";
import { StartupCommand as StartupCommandBase } from "zxol/startup/StartupCommand";

/** The phases of the firm's start-up, in their order. */
export class StartupCommand extends StartupCommandBase {
  loadConfig!: LoadConfig;
  loadAlerts!: LoadAlerts;

  static override inject(): Injects<StartupCommand> {
    return { loadConfig: LoadConfig, loadAlerts: LoadAlerts };
  }

  protected override populateSequence(sequence: ActionSequence): void {
    const { baseUrl } = App;
    const name = (key: string) => LocaleStrings.get(`startup-${key}`);
    sequence.add(name("loading-configuration"), () => this.loadConfig.dispatch(`${baseUrl}config.live.json`));
    sequence.add(name("registering-alerts"), () => this.loadAlerts.dispatch(`${baseUrl}alerts.json`));
  }
}
