const { style } = document.createElement("div");
const cache = new Map<string, string>();

/** Names of styles as the web view at hand knows them. */
export const StylePrefix = {
  /** The vendor prefix of `transform`, without dashes; empty where the web view needs none. */
  prefix: "transform" in style ? "" : "webkit",

  /** "userSelect" gives "webkitUserSelect" where only that is known. */
  getPrefixedStyleName(name: string): string {
    let known = cache.get(name);
    if (known === undefined) {
      const prefixed = `webkit${name.charAt(0).toUpperCase()}${name.slice(1)}`;
      known = name in style || !(prefixed in style) ? name : prefixed;
      cache.set(name, known);
    }
    return known;
  },
};
