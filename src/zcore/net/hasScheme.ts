export const WEB_SCHEMES: ReadonlySet<string> = new Set(["http:", "https:"]);

/** Whether the address has one of the schemes, read as browsers do: blanks are overlooked, a path has "https:". */
export function hasScheme(address: string, schemes = WEB_SCHEMES): boolean {
  try {
    return schemes.has(new URL(address, "https://path").protocol);
  } catch {
    return false;
  }
}
