import type { Grant } from "../accounts/Tokens";
import type { Ask, Json } from "../wire/Ask";

/** A request to the service, as tests and people read it. */
export interface Entry {
  /** Counts up from 1. */
  number: number;
  /** Milliseconds since 1970. */
  time: number;
  service: "Data" | "Cdn";
  /** The HTTP method that was sent; `verb` is the one that it stood for. */
  method: string;
  verb: string;
  /** With keys, decoded: "Items('1012')/ChildItems". */
  path: string;
  /** In the order sent, decoded. */
  options: Record<string, string>;
  /** The address as it was sent. */
  address: string;
  headers: Record<string, string>;
  /** Secrets are blacked out. */
  body: Json;
  /** Whom the token spoke for: "UserProfile Catalog ada-1". */
  token?: string;
  /** 0 while the answer is on its way, and when the connection was dropped. */
  status: number;
}

const SECRET = /^(Password|PinCode|OriginalToken|CCNumber|CVV2|VoucherCode)$/;
const TELLING = ["accept", "content-type", "x-http-method-override"];

export class Log {
  entries: Entry[] = [];
  private number = 0;

  clear(): void {
    this.entries = [];
    this.number = 0;
  }

  add(ask: Ask, service: Entry["service"], time: number, grant: Grant | undefined): Entry {
    const { headers, method, address } = ask.envelope;
    const { claims } = grant ?? {};
    const entry: Entry = {
      number: ++this.number,
      time,
      service,
      method,
      verb: ask.verb,
      path: ask.path,
      options: Object.fromEntries(ask.options),
      address,
      headers: Object.fromEntries(
        TELLING.flatMap((name) => (headers[name] ? [[name, String(headers[name])]] : [])),
      ),
      body: blackOut(ask.body),
      ...(claims && {
        token: `${grant?.type} ${claims.sub} ${claims.userProfileId ?? claims.userAccountId ?? ""}`,
      }),
      ...(ask.bearer && !grant && { token: "unknown" }),
      status: 0,
    };
    this.entries.push(entry);
    if (this.entries.length > 2000) this.entries.shift();
    return entry;
  }
}

function blackOut(body: Record<string, Json>): Json {
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => [name, SECRET.test(name) ? "•••" : value]),
  );
}
