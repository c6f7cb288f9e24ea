import { ParamSet } from "zui/player/util/ParamSet";
import { QueryBuilderBase, type ResponseType } from "zui/player/util/QueryBuilderBase";

export type Param =
  | "env"
  | "gdfp_req"
  | "impl"
  | "output"
  | "unviewed_position_start"
  | "ui"
  | "sz"
  | "url"
  | "correlator"
  | "description_url"
  | "hl"
  | "cui_szs"
  | "cust_params"
  | "scp"
  | "pod"
  | "ppos"
  | "vpos"
  | "mridx"
  | "lip"
  | "min_ad_duration"
  | "max_ad_duration"
  | "pmnd"
  | "pmxd"
  | "pmad"
  | "scor"
  | "vad_type"
  | "excl_cat";

export class QueryBuilder extends QueryBuilderBase {
  readonly params = new ParamSet<Param>(this.query);

  constructor(tag: string | null, type: ResponseType = "vmap1") {
    super(tag);
    this.params.values
      .set("env", "vp")
      .set("gdfp_req", "1")
      .set("impl", "s")
      .set("output", `xml_${type}`)
      .set("unviewed_position_start", "1");
  }

  protected serialize(): string {
    return this.params.toString();
  }
}
