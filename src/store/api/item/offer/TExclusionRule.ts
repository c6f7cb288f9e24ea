import { TEntity } from "app/model/TEntity";

/** Something that the content's provider rules out. */
export class TExclusionRule extends TEntity {
  static readonly NULL = new TExclusionRule();

  description = "";
}
