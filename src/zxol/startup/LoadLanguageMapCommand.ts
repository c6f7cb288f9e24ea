import { ServiceCommand } from "app/mvc/ServiceCommand";
import type { Injects } from "zinject/Injects";
import { JsonLoader } from "zloader/JsonLoader";
import { LanguageMap } from "zxol/util/LanguageMap";

interface LanguagesFile {
  readonly languages: readonly { readonly code: string; readonly value: string }[];
}

export class LoadLanguageMapCommand extends ServiceCommand {
  url!: string;

  static override inject(): Injects<LoadLanguageMapCommand> {
    return { url: String };
  }

  override execute(): void {
    const loader = new JsonLoader(this.url);
    loader.parseData = (file) => {
      for (const { code, value } of (file as LanguagesFile).languages) LanguageMap.set(code, value);
    };
    this.loader = loader;
    loader.load();
  }

  protected override loadCompleted(): void {
    this.completed();
  }
}
