import { VastError } from "vast/VastError";

const messages = {
  1000: "VMAP schema error.",
  1001: "VMAP version of response not supported.",
  1002: "VMAP parsing error.",
  1003: "AdBreak type not supported.",
  1004: "General ad response document error.",
  1005: "Ad response document retrieval timeout.",
  1006: "Ad response document extraction or parsing error.",
  1007: "Ad response document retrieval error (e.g., HTTP server responded with error code).",
};

/** What is wrong with a schedule of ad breaks. */
export class VmapError extends VastError {
  constructor(code?: number, customData: string | null = null, detail = "") {
    super(code, customData, detail, messages);
  }
}
