import { decodeQueryString, encodeQueryString } from "zcore/util/QueryStrings";

/**
 * One section of an ad tag's query. The tag says which parameters go out, and in which order; those that it gives
 * as their own names in brackets, as in "scor=[scor]", get their values here.
 */
export class ParamSet<Name extends string = string> {
  readonly values = new Map<Name, string>();
  private readonly template: ReadonlyMap<string, string>;

  constructor(query = "") {
    this.template = decodeQueryString(query);
  }

  toString(): string {
    const filled = Array.from(this.template, ([name, value]): [string, string] => [
      name,
      value.toLowerCase() === `[${name.toLowerCase()}]` ? (this.values.get(name as Name) ?? "") : value,
    ]);
    return encodeQueryString(new Map(filled)).slice(1);
  }
}
