import { Exception } from "zcore/exception/Exception";

const UNDEFINED = "Undefined Error.";

/** The messages by code. From 1000 on, the playlist can be played all the same. */
const messages: Partial<Record<number, string>> = {
  100: "XML parsing error.",
  200: "SMIL parsing error.",
  201: "SMIL invalid property.",
  202: "SMIL missing required property in SMIL Document.",
  203: "SMIL feature not supported in current profile.",
  204: "SMIL missing reference or identifier",
  1001: 'BaseProfile unsupported. Only "Tiny" baseProfile supported.',
  1002: "Module unsupported",
  1003: "Module undefined",
  1010: "Element unsupported",
  1011: "Attribute not supported (on element)",
  1012: "Param valuetype not supported. Supported values are [data].",
  1013: "SMPTE Timestamp not supported. Default to npt",
  1014: "CustomTest undefined",
};

/** What is wrong with a playlist. */
export class SmilError extends Exception {
  readonly code: number;

  constructor(
    code = 0,
    /** The place or value that the error is about. */
    readonly customData: string | null = null,
  ) {
    super(messages[code] ?? UNDEFINED);
    this.code = code in messages ? code : 0;
  }
}
