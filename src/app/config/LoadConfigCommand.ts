import { Config } from "app/config/Config";
import { replaceTokens } from "app/config/replaceTokens";
import { ServiceCommand } from "app/mvc/ServiceCommand";
import { merge } from "zcore/util/Dynamics";
import { need } from "zinject/need";
import { JsonLoader } from "zloader/JsonLoader";

export class LoadConfigCommand extends ServiceCommand<Config> {
  /** Puts the settings of a file into the record. */
  static read<C extends Config>(content: Record<string, unknown>, config: C): C {
    replaceTokens(content);
    return merge(config, content);
  }

  private readonly url = need(String);
  private readonly config = need(Config);

  override execute(): void {
    this.loadFrom(new JsonLoader(this.url));
  }

  protected override loadCompleted(content: Record<string, unknown>): void {
    const config = LoadConfigCommand.read(content, this.config);
    if (!config.isComplete()) throw new Error(`${this.url} lacks settings.`);
    this.completed(config);
  }
}
