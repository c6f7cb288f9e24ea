import type { ActionSequence } from "app/mvc/ActionSequence";
import type { TItem } from "store/api/item/TItem";
import type { TPage } from "store/api/page/TPage";
import type { URI } from "zcore/net/URI";

/** Brings pages onto the screen. */
export abstract class PageRouter {
  /** Whether the screen that the history has kept for this address is shown again. */
  abstract pageRestored(url: URI): boolean;
  /** Shows what is known of an item while its page is on the way. */
  abstract showItem(item: TItem): void;
  abstract routePage(page: TPage): void;
  abstract pageNotFound(path: string): void;
  /**
   * Answers a link to the current page. Shows the page anew where it wasn't found or something lies above it, and else
   * loads again the lists that have failed.
   */
  abstract retry(): void;
}

/** Adds to a page that was loaded, before it is shown. */
export abstract class PageContributor {
  /** May also add phases to the sequence that shows the page. */
  abstract contribute(page: TPage, sequence: ActionSequence): void;
}
