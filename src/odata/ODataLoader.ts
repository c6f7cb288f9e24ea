import type { JsonTranscoder } from "odata/JsonTranscoder";
import { isRefusal, ODataError } from "odata/ODataError";
import type { TryMemory } from "odata/Tries";
import { Exception } from "zcore/exception/Exception";
import { HttpStatusCode } from "zcore/net/HttpStatusCode";
import { HttpLoader, type HttpRequest } from "zloader/HttpLoader";
import { LoaderErrorType } from "zloader/LoaderErrorType";

/**
 * One request to a data service. Where the service refuses it, the loader fails with the `ODataError` as data, and
 * `content` is the service's record of it. An answer without content leaves `content` null.
 */
export class ODataLoader extends HttpLoader<unknown> {
  /** Whether the headers name the format of the body, also when there is none. */
  declaresContent = true;
  /** Remembers the time of a request that must not be done twice; null for any other. */
  tries: TryMemory | null = null;
  /** The time of the request's first try. A loader that is given it repeats that try. */
  triedAt: number | null = null;
  private tried = "";

  constructor(
    url: string,
    private readonly transcoder: JsonTranscoder,
    http?: HttpRequest,
  ) {
    super(url, http);
  }

  override send(payload: object): void {
    const body = this.transcoder.encode(payload);
    if (this.tries) this.addTime(this.tries, this.requestFor(payload));
    super.send(body);
  }

  /** The key by which `tries` knows a request: its address without the time, and its body. */
  requestFor(payload: object): string {
    return `${this.url} ${this.transcoder.encode(payload)}`;
  }

  protected override httpConfigure(): void {
    const { headers, transcoder } = this;
    headers.set("Accept", transcoder.mediaType);
    if (this.declaresContent) headers.set("Content-Type", transcoder.mediaType);
  }

  protected override httpData(text: string): void {
    const error = this.statusCode === HttpStatusCode.NO_CONTENT ? null : this.decode(text);
    if (error) this.loaderFail(error);
    else this.loaderComplete();
  }

  protected override httpError(message: string): void {
    const refusal = this.decode(this.http.responseText);
    this.loaderFail(refusal && isRefusal(refusal) ? refusal : LoaderErrorType.IO(message));
  }

  /** Ends the try, or keeps it open where nobody knows what the service has done. */
  settleTry(isKnown: boolean): void {
    const { tries, tried, triedAt } = this;
    if (triedAt === null) return;
    if (isKnown) tries?.ended(tried);
    else tries?.opened(tried, triedAt);
  }

  private addTime(tries: TryMemory, request: string): void {
    this.tried = request;
    this.triedAt ??= tries.timeOf(request);
    tries.opened(request, this.triedAt); // the app may be closed before the answer
    this.url += `${this.url!.includes("?") ? "&" : "?"}t=${this.triedAt}`;
    const listener = this.loaded.add(({ type }) => {
      if (type.name === "Start" || type.name === "Progress") return;
      listener.remove();
      this.settleTry(type.name === "Complete" || (type.name === "Fail" && isRefusal(type.error)));
    });
  }

  private decode(text: string): LoaderErrorType | null {
    this.content = null;
    try {
      this.content = this.transcoder.decode(text);
      return null;
    } catch (error) {
      if (!(error instanceof ODataError)) return LoaderErrorType.Data(Exception.getMessage(error), text);
      error.url = this.url;
      this.content = error.raw;
      return LoaderErrorType.Data(String(error), error);
    }
  }
}
