import type { HttpRequest } from "zloader/HttpLoader";

/** A request that a test answers. */
export class ManualHttp extends EventTarget implements HttpRequest {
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
  }

  abort(): void {
    if (this.busy) this.answer(0, "");
  }

  answer(status: number, responseText: string): void {
    Object.assign(this, { status, responseText, busy: false });
    this.dispatchEvent(new Event("loadend"));
  }
}
