import { JsonTranscoder } from "odata/JsonTranscoder";
import { ODataLoader } from "odata/ODataLoader";
import type { Query } from "odata/Query";
import { Tries } from "odata/Tries";
import { StringLoader } from "zloader/StringLoader";

/** A data service. It makes the loaders for what is asked of it; whoever asks starts them. */
export class ODataService {
  /** Of queries that are for `once`. */
  readonly tries = new Tries();
  private readonly transcoder = new JsonTranscoder();

  constructor(readonly serviceUrl: string) {}

  /** To be started by `load`, or by `send` with a payload. */
  createLoader(query: Query): ODataLoader {
    const { format } = this.transcoder;
    const loader = new ODataLoader(this.addressOf(query, format), this.transcoder);
    if (query.single) loader.tries = this.tries;
    return loader;
  }

  /** For a query that ends in `value` or `count`, which is answered with a bare text. */
  createTextLoader(query: Query): StringLoader {
    return new StringLoader(this.addressOf(query, null));
  }

  /** The place for options that every request carries. */
  protected addressOf(query: Query, format: string | null): string {
    return this.serviceUrl + String(format ? query.format(format) : query);
  }
}
