import { Entity } from "app/model/Entity";

/** A record made from one of the service's. */
export class TEntity extends Entity<string> {
  constructor(
    /** The service's own record: it holds fields that nobody has mapped. */
    readonly native: unknown = null,
    id = "",
    title = "",
  ) {
    super(id, title);
  }
}
