import type { HttpRequest } from "zloader/HttpLoader";

/** A request that a test answers. */
export class ManualHttp extends EventTarget implements HttpRequest {
  readyState = 0;
  status = 0;
  responseText = "";
  /** What was sent, each as method, address, headers and body. */
  readonly sent: { method: string; url: string; headers: Record<string, string>; body: unknown }[] = [];
  private headers: Record<string, string> = {};
  private opened = { method: "", url: "" };
  private busy = false;

  open(method: string, url: string | URL): void {
    this.opened = { method, url: String(url) };
    this.headers = {};
  }

  setRequestHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  send(body?: unknown): void {
    this.sent.push({ ...this.opened, headers: this.headers, body });
    this.busy = true;
    this.readyState = XMLHttpRequest.OPENED;
  }

  abort(): void {
    if (this.busy) this.answer(0, "");
  }

  answer(status: number, responseText: string): void {
    Object.assign(this, { status, responseText, busy: false, readyState: XMLHttpRequest.DONE });
    this.dispatchEvent(new Event("loadend"));
  }
}
