import { decodeQueryString, encodeQueryString } from "zcore/util/QueryStrings";

const DEFAULT_PORTS: Record<string, number> = { http: 80, https: 443, ws: 80, wss: 443, telnet: 23, ssh: 22 };

/** scheme ":", "//", authority, path, "?" query, "#" fragment: each may be missing. */
const PARTS = /^(?:([^:/?#]+):)?(\/\/)?([^/?#]*)([^?#]*)(?:\?([^#]*))?(?:#(.*))?/;

/** An address in its parts. Every text can be parsed. */
export class URI {
  /** "//", where the address has it. */
  divide: string | null = null;
  user: string | null = null;
  password: string | null = null;
  host: string | null = null;
  path = "";
  parameters = new Map<string, string>();
  fragment: string | null = null;
  private ownScheme: string | null = null;
  private ownPort: number | null = null;

  /** Without a scheme and a leading "/", the first segment is the host: "movie/1" has the host "movie". */
  static parse(text: string): URI {
    const uri = new URI();
    const [, scheme, divide, authority, path = "", query, fragment] = PARTS.exec(text)!;
    uri.ownScheme = scheme ?? null;
    uri.divide = divide ?? null;
    uri.path = path;
    uri.parameters = decodeQueryString(query ?? null);
    uri.fragment = fragment ?? null;
    if (authority === "..") uri.path = authority + path;
    else if (authority) uri.readAuthority(authority);
    if (uri.path.length > 1) uri.path = uri.path.replace(/\/$/, "");
    return uri;
  }

  /** What the address says, else "http" for a host that begins with "www.". */
  get scheme(): string | null {
    return this.ownScheme ?? (this.host?.startsWith("www.") ? "http" : null);
  }

  set scheme(scheme: string | null) {
    this.ownScheme = scheme;
  }

  /** What the address says, else the usual port of its scheme. */
  get port(): number | null {
    return this.ownPort ?? this.defaultPort;
  }

  set port(port: number | null) {
    this.ownPort = port;
  }

  get userInfo(): string | null {
    if (this.user !== null && this.password !== null) return `${this.user}:${this.password}`;
    return this.user ?? this.password;
  }

  get qualifiedHost(): string {
    return this.start + (this.host ?? "") + this.unusualPort;
  }

  get authority(): string | null {
    return this.login + (this.host ?? "") + (this.port === null ? "" : `:${this.port}`) || null;
  }

  get query(): string | null {
    return encodeQueryString(this.parameters) || null;
  }

  set query(query: string | null) {
    this.parameters = decodeQueryString(query);
  }

  /** The path without its file. */
  get directory(): string {
    return this.file === null ? this.path : this.path.slice(0, -this.file.length).replace(/\/$/, "");
  }

  /** The last segment of the path, where it holds a ".". */
  get file(): string | null {
    const last = this.path.slice(this.path.lastIndexOf("/") + 1);
    return last.includes(".") ? last : null;
  }

  /** Everything behind the host. */
  get resource(): string {
    return this.path + (this.query ?? "") + (this.fragment ? `#${this.fragment}` : "");
  }

  equals(other: unknown): boolean {
    return String(other) === this.toString();
  }

  copy(): URI {
    return URI.parse(this.toString());
  }

  toString(): string {
    return this.start + this.login + (this.host ?? "") + this.unusualPort + this.resource;
  }

  private get start(): string {
    const { scheme } = this;
    // "www.x" alone gets a scheme, and with it the "//"
    const divide = this.divide ?? (scheme !== null && this.ownScheme === null ? "//" : "");
    return (scheme === null ? "" : `${scheme}:`) + divide;
  }

  private get login(): string {
    return this.userInfo === null ? "" : `${this.userInfo}@`;
  }

  private get defaultPort(): number | null {
    return DEFAULT_PORTS[this.scheme ?? ""] ?? null;
  }

  private get unusualPort(): string {
    return this.port === this.defaultPort ? "" : `:${this.port}`;
  }

  private readAuthority(authority: string): void {
    if (this.ownScheme !== null && this.divide === null && /^[1-9]\d*$/.test(authority)) {
      // "localhost:8080": what looks like a scheme is the host
      this.host = this.ownScheme;
      this.ownScheme = null;
      this.ownPort = Number(authority);
      return;
    }
    const [, user, password, host, port] = /^(?:([^:@]*)(?::([^@]*))?@)?(.*?)(?::(\d*))?$/.exec(authority)!;
    this.user = user ?? null;
    this.password = password ?? null;
    this.host = host ?? null;
    this.ownPort = port ? Number(port) : null;
  }
}
