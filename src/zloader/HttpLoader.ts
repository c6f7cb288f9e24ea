import { Exception } from "zcore/exception/Exception";
import { LoaderBase } from "zloader/LoaderBase";
import { LoaderErrorType } from "zloader/LoaderErrorType";

/** What a loader uses of the browser's request. */
export type HttpRequest = Pick<
  XMLHttpRequest,
  "status" | "responseText" | "open" | "setRequestHeader" | "send" | "abort" | "addEventListener"
>;

/** Some platforms report these in place of a status. */
const connectionErrors: Partial<Record<number, string>> = {
  0: "Failed to connect or resolve host",
  12029: "Failed to connect to host",
  12007: "Unknown host",
};

/** Loads over HTTP. After a refusal `content` is the text that came with it. */
export class HttpLoader<T = string> extends LoaderBase<T | string> {
  /** Sent with every request. */
  readonly headers = new Map<string, string>();
  /** Of the last response. */
  statusCode: number | null = null;
  /** Whether the running request changes nothing on the server. Others are given all the time they take. */
  private reads = true;

  constructor(
    url: string | null = null,
    protected readonly http: HttpRequest = new XMLHttpRequest(),
  ) {
    super(url);
    http.addEventListener("progress", () => {
      if (this.loading && this.reads) this.expectAnswer();
    });
    http.addEventListener("loadend", () => {
      if (this.loading) this.respond();
    });
  }

  /** Posts the data: a text as it is, an XML document or any other value as its text. */
  send(data: unknown): void {
    this.cancel();
    this.begin();
    if (!this.loading) return;
    const [body, contentType] = encode(data);
    if (!this.headers.has("Content-Type")) this.headers.set("Content-Type", contentType);
    this.request("POST", body);
  }

  protected loaderLoad(): void {
    this.request("GET", null);
  }

  protected loaderCancel(): void {
    this.http.abort();
  }

  /** Called before every request: the place to set headers. */
  protected httpConfigure(): void {}

  protected httpStatus(status: number): void {
    this.statusCode = status;
  }

  protected httpData(text: string): void {
    this.content = text;
    this.loaderComplete();
  }

  protected httpError(message: string): void {
    this.content = this.http.responseText || null;
    this.loaderFail(LoaderErrorType.IO(message));
  }

  private request(method: "GET" | "POST", body: string | null): void {
    this.httpConfigure();
    const { http, headers } = this;
    this.reads = method === "GET" || headers.get("X-HTTP-Method-Override") === "GET";
    try {
      http.open(method, this.url!);
    } catch (error) {
      this.content = null;
      this.loaderFail(LoaderErrorType.IO(Exception.getMessage(error)));
      return;
    }
    try {
      for (const [name, value] of headers) http.setRequestHeader(name, value);
      if (this.reads) this.expectAnswer();
      http.send(body);
    } catch (error) {
      this.loaderFail(LoaderErrorType.Security(Exception.getMessage(error)));
    }
  }

  private respond(): void {
    const { responseText } = this.http;
    // A file of the app's own package comes without a status.
    const status = this.http.status || (responseText ? 200 : 0);
    this.httpStatus(status);
    if (status >= 200 && status < 400) this.httpData(responseText);
    else this.httpError(connectionErrors[status] ?? `Http Error #${status}`);
  }
}

function encode(data: unknown): [body: string, contentType: string] {
  if (data instanceof Document) return [new XMLSerializer().serializeToString(data), "application/xml"];
  if (typeof data !== "string") return [JSON.stringify(data), "application/json"];
  return [data, isJson(data) ? "application/json" : "application/octet-stream"];
}

function isJson(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}
