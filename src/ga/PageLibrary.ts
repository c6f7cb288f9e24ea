/** The one foreign address of the analytics, for scripts and hits. The page's policy lists its host. */
export const ANALYTICS_HOST = "https://www.google-analytics.com";

/** How many commands wait for the library at most, as it may never come. Further hits are lost. */
const MOST_COMMANDS = 500;

interface Commands {
  (...command: unknown[]): void;
  /**
   * The commands that wait for the library; `l` is the time when it was embedded. The library replaces the function
   * by its own.
   */
  q?: unknown[][];
  l?: number;
}

declare global {
  interface Window {
    GoogleAnalyticsObject?: string;
    ga?: Commands;
  }
}

/** The analytics' script in the page. It is driven by commands, which wait until it has come. */
export const PageLibrary = {
  get isPresent(): boolean {
    return window.ga !== undefined;
  },

  get hasRoom(): boolean {
    return (window.ga?.q?.length ?? 0) < MOST_COMMANDS;
  },

  /** Begins to take commands for the library. */
  embed(): void {
    if (window.ga) return;
    const waiting: unknown[][] = [];
    window.GoogleAnalyticsObject = "ga";
    window.ga = Object.assign((...command: unknown[]) => void waiting.push(command), {
      q: waiting,
      l: Date.now(),
    });
  },

  /** Asks for the script, behind all that the app itself needs; after a failure once more when the network is back. */
  load(): void {
    const script = document.createElement("script");
    script.src = `${ANALYTICS_HOST}/analytics.js`;
    script.async = true;
    script.fetchPriority = "low";
    script.onerror = () => {
      script.remove();
      document.addEventListener("online", () => this.load(), { once: true });
    };
    document.head.append(script);
  },
};
