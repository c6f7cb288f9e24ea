/*
 * Fetches the text at an address, parses it as XML and hands the root element to the caller's
 * reader. Each stage has its own error code, and load notes the address on the error before
 * passing it on. One HttpLoader serves all calls, so a call must have settled before the next one
 * begins.
 */
import { Config } from "vast/Config";
import { VastError } from "vast/VastError";
import { readXml } from "zcore/util/readXml";
import { Exception } from "zcore/exception/Exception";
import { Timer } from "zcore/util/Timer";
import { HttpLoader, type HttpRequest } from "zloader/HttpLoader";

/** Loads ad documents, one at a time. Every failure is a `VastError`. */
export class AdLoader {
  private readonly loader: HttpLoader;

  constructor(http?: HttpRequest) {
    this.loader = new HttpLoader(null, http);
  }

  /** Fails with `late` where the answer doesn't come in time. */
  async load<T>(
    uri: string,
    late: VastError,
    read: (root: Element) => T,
    unreadable: (message: string) => VastError,
  ): Promise<T> {
    try {
      return readRoot(await this.fetch(uri, late), read, unreadable);
    } catch (error) {
      if (error instanceof VastError) error.uri = uri;
      throw error;
    }
  }

  cancel(): void {
    this.loader.cancel();
  }

  private fetch(uri: string, late: VastError): Promise<string> {
    const { loader } = this;
    return new Promise((resolve, reject) => {
      // Thrown inside the promise's executor, this becomes a rejection, at a point where there is
      // no timer or listener to remove yet.
      if (!uri) throw new VastError();
      loader.url = uri;
      // Running out of time cancels the loader, so it ends the same way as a call to cancel: with
      // the error passed as late.
      const limit = Timer.runOnce(() => this.cancel(), Config.maxRequestDuration * 1000);
      const slot = loader.loaded.add(({ type }) => {
        if (type.name === "Start" || type.name === "Progress") return;
        limit.stop();
        // The loader is used again, so a listener left behind would hear the next load too.
        slot.remove();
        if (type.name === "Complete") resolve(loader.content ?? "");
        else reject(type.name === "Cancel" ? late : new VastError(900, type.error.message));
      });
      loader.load();
    });
  }
}

function readRoot<T>(
  text: string,
  read: (root: Element) => T,
  unreadable: (message: string) => VastError,
): T {
  let root: Element;
  try {
    root = readXml(text).documentElement;
  } catch (error) {
    throw new VastError(100, Exception.getMessage(error));
  }
  try {
    return read(root);
  } catch (error) {
    // An error that the reader has coded itself, such as 102 for a version out of range, keeps its
    // code.
    if (error instanceof VastError) throw error;
    throw unreadable(Exception.getMessage(error));
  }
}
