import { ParamSet } from "zui/player/util/ParamSet";
import { QueryBuilderBase, type ResponseType } from "zui/player/util/QueryBuilderBase";

export type GlobalParam =
  | "nw"
  | "resp"
  | "prof"
  | "csid"
  | "caid"
  | "pvrn"
  | "vprn"
  | "vdur"
  | "flag"
  | "metr"
  | "afid"
  | "sfid"
  | "vip"
  | "vcid"
  | "vcid2"
  | "vtpo"
  | "mode"
  | "vdty"
  | "vrdu";

export type SlotParam =
  "slid" | "tcpl" | "ptgt" | "tpos" | "maxd" | "slau" | "envp" | "cpsq" | "prct" | "w" | "h" | "mind";

/** A tag's query has sections, with a semicolon between them: for all, for targeting, and one for each slot. */
export class QueryBuilder extends QueryBuilderBase {
  readonly params: ParamSet<GlobalParam>;
  /** Parameters for targeting, which may have any name. */
  readonly keyValues: ParamSet;
  readonly slots: readonly ParamSet<SlotParam>[];

  constructor(tag: string | null, type: ResponseType = "vmap1") {
    super(tag);
    const [params, keyValues, ...slots] = this.query.split(";");
    this.params = new ParamSet(params);
    this.keyValues = new ParamSet(keyValues);
    this.slots = slots.map((slot) => new ParamSet(slot));
    this.params.values.set("resp", type);
  }

  protected serialize(): string {
    const sections = [this.params, this.keyValues, ...this.slots].map(String);
    return sections.join(";").replace(/^([^;]*);$/, "$1"); // drops an empty targeting section without slots
  }
}
