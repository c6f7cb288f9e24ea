import { ServiceCommand } from "app/mvc/ServiceCommand";
import { need } from "zinject/need";
import { JsonLoader } from "zloader/JsonLoader";
import { LanguageMap } from "zxol/util/LanguageMap";

interface LanguagesFile {
  readonly languages: readonly { readonly code: string; readonly value: string }[];
}

export class LoadLanguageMapCommand extends ServiceCommand {
  private readonly url = need(String);

  override execute(): void {
    const loader = new JsonLoader(this.url);
    loader.parseData = (file) => {
      for (const { code, value } of (file as LanguagesFile).languages) LanguageMap.set(code, value);
    };
    this.loadFrom(loader);
  }
}
