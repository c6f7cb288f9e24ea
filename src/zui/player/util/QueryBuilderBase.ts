/** The form in which an ad server is to answer. */
export type ResponseType = "vast2" | "vast3" | "vmap1" | "smil";

/** Makes the address of a request from an ad tag. */
export abstract class QueryBuilderBase {
  protected readonly query: string;
  private readonly base: string | null;

  constructor(tag: string | null) {
    const [base, ...rest] = tag?.split("?") ?? [];
    this.base = base ?? null;
    this.query = rest.join("?");
  }

  /** Null without a tag. */
  format(): string | null {
    const query = this.serialize();
    return this.base !== null && query ? `${this.base}?${query}` : this.base;
  }

  protected abstract serialize(): string;
}
