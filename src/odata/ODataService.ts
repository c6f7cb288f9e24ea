import { JsonTranscoder } from "odata/JsonTranscoder";
import { ODataLoader } from "odata/ODataLoader";
import type { Query } from "odata/Query";
import { Tries } from "odata/Tries";
import { StringLoader } from "zloader/StringLoader";

/** Makes the loaders for the queries to a data service. The caller starts them. */
export class ODataService {
  /** Remembers the lost tries of queries marked as `once`. */
  readonly tries = new Tries();
  private readonly transcoder = new JsonTranscoder();

  constructor(private readonly url = "") {}

  /** The beginning of every address. */
  get serviceUrl(): string {
    return this.url;
  }

  /** The caller starts the loader by `load`, or by `send` with a payload. */
  createLoader(query: Query): ODataLoader {
    const { format } = this.transcoder;
    const loader = new ODataLoader(this.addressOf(query, format), this.transcoder);
    if (query.single) loader.tries = this.tries;
    return loader;
  }

  /** Loads a query that ends in `value` or `count`, whose answer is bare text. */
  createTextLoader(query: Query): StringLoader {
    return new StringLoader(this.addressOf(query, null));
  }

  /** Subclasses add the options that every request carries. */
  protected addressOf(query: Query, format: string | null): string {
    return this.serviceUrl + String(format ? query.format(format) : query);
  }
}
