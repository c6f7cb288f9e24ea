export const WEB_SCHEMES: ReadonlySet<string> = new Set(["http:", "https:"]);

/** Whether the address leads there. It is read as the browser does, which overlooks blanks; a path counts as "https:". */
export function hasScheme(address: string, schemes = WEB_SCHEMES): boolean {
  try {
    return schemes.has(new URL(address, "https://path").protocol);
  } catch {
    return false;
  }
}
