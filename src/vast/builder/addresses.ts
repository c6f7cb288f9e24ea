import { Config } from "vast/Config";
import { fromTime } from "vast/util/XSD";
import { VastError } from "vast/VastError";

/** The values that a tracking address may ask for. */
export interface MacroValues {
  readonly errorCode?: number;
  readonly errorMessage?: string;
  /** In seconds. */
  readonly playTime?: number;
  readonly assetURI?: string;
}

/** The address with its macros filled in, and through the proxy where there is one for tracking. */
export function trackingAddress(
  template: string,
  { errorCode = VastError.DEFAULT_ERROR, errorMessage = "", playTime = 0, assetURI = "" }: MacroValues = {},
): string {
  const address = fillMacros(template, {
    ERRORCODE: String(errorCode),
    CONTENTPLAYHEAD: fromTime(playTime),
    ASSETURI: assetURI,
    CACHEBUSTING: randomDigits(8),
    ERROR_CODE: String(errorCode),
    ERROR_MESSAGE: errorMessage,
  });
  return Config.proxyTracking ? proxied(address) : address;
}

/** Puts the values in the places of "[NAME]", or of "%5BNAME%5D" where the template is encoded already. */
export function fillMacros(template: string, values: Readonly<Record<string, string>>): string {
  return template.replace(/(?:\[|%5[bB])([A-Z_]+)(?:\]|%5[dD])/g, (macro, name: string) =>
    Object.hasOwn(values, name) ? encodeURIComponent(values[name]!) : macro,
  );
}

/** The address through the proxy, or the address itself without a proxy. */
export function proxied(address: string): string {
  const { proxy } = Config;
  return proxy && address ? proxy + encodeURIComponent(absolute(address)) : address;
}

function absolute(address: string): string {
  if (/^(https?:)?\/\//.test(address)) return address;
  return Object.assign(document.createElement("a"), { href: address }).href;
}

export function randomDigits(length: number): string {
  return Array.from({ length }, () => Math.floor(Math.random() * 10)).join("");
}
