import { fillMacros, proxied } from "vast/builder/addresses";
import { Config } from "vast/Config";
import { AdLoader } from "vast/service/AdLoader";
import { VastError } from "vast/VastError";
import type { Vmap } from "vmap/data/Vmap";
import { parseVmap } from "vmap/service/VmapXmlParser";
import { VmapError } from "vmap/VmapError";
import { Exception } from "zcore/exception/Exception";
import type { HttpRequest } from "zloader/HttpLoader";
import { Signal1 } from "zsignal/Signal";

/** Loads the schedule of a film's ad breaks. Only the newest request is answered. */
export class VmapService {
  readonly completed = new Signal1<Vmap>();
  readonly failed = new Signal1<VastError>();
  private readonly loader: AdLoader;
  private newest = 0;

  constructor(http?: HttpRequest) {
    this.loader = new AdLoader(http);
  }

  request(uri: string): void {
    void this.run(uri, ++this.newest);
  }

  private async run(uri: string, id: number): Promise<void> {
    this.loader.cancel();
    const address = Config.proxyVmap ? proxied(uri) : uri;
    const answer = await this.loader
      .load(address, new VmapError(1005), parseVmap, (message) => new VmapError(1000, message, message))
      .catch((error: unknown) =>
        error instanceof VastError ? error : new VmapError(900, Exception.getMessage(error)),
      );
    if (id !== this.newest) return;
    if (answer instanceof VastError) this.failed.dispatch(answer);
    else {
      answer.uri = address;
      this.completed.dispatch(answer);
    }
  }
}

/** The address to call for an error in a break, with its macros filled in. */
export function errorAddress(template: string, { code, info }: { code: number; info: string }): string {
  return fillMacros(template, { ERROR_CODE: String(code), ERROR_MESSAGE: info });
}
