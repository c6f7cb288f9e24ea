const assets = [
  ["web_browser", "devices-desktop"],
  ["phone", "devices-mobile"],
  ["mobile", "devices-mobile"],
  ["tablet", "devices-tablet"],
  ["tv", "devices-tv"],
] as const;

/** The part of "sprites.png" that shows a device, by what the service calls its kind. */
export function deviceAsset(type: string): string {
  const kind = type.toLowerCase();
  return assets.find(([word]) => kind.includes(word))?.[1] ?? "devices-all";
}
