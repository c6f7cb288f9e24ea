/** The web view and the windows that it can open. */
export const Browser = {
  /** What an address may begin with to be opened; the configuration adds the schemes of the store's other apps. */
  schemes: new Set(["http:", "https:"]),

  /** Opens a path of this site or an address elsewhere. Answers whether it was one that may be opened. */
  openLink(url: string, target = "_blank", page: Pick<Window, "open"> = window): boolean {
    const allowed = Browser.schemes.has(schemeOf(url));
    if (allowed) page.open(url, target);
    return allowed;
  },

  reload(): void {
    location.reload();
  },

  isChrome(): boolean {
    return "chrome" in window && navigator.vendor === "Google Inc.";
  },
};

/** Read as the browser does, which overlooks blanks and line feeds; "https:" for a path, "" for nonsense. */
function schemeOf(url: string): string {
  try {
    return new URL(url, "https://path").protocol;
  } catch {
    return "";
  }
}
