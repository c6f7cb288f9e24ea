import { Config } from "app/config/Config";
import { replaceTokens } from "app/config/replaceTokens";
import { ServiceCommand } from "app/mvc/ServiceCommand";
import { merge } from "zcore/util/Dynamics";
import type { Injects } from "zinject/Injects";
import { JsonLoader } from "zloader/JsonLoader";

export class LoadConfigCommand extends ServiceCommand<Config> {
  url!: string;
  config!: Config;

  static override inject(): Injects<LoadConfigCommand> {
    return { url: String, config: Config };
  }

  override execute(): void {
    this.loader = new JsonLoader(this.url);
    this.loader.load();
  }

  protected override loadCompleted(content: Record<string, unknown>): void {
    replaceTokens(content);
    const config = merge(this.config, content);
    if (!config.isComplete()) throw new Error(`${this.url} lacks settings.`);
    this.completed(config);
  }
}
