import { ImpressionTracker } from "store/api/app/analytics/ImpressionTracker";
import { TrackingEventType, TrackUsage } from "store/api/app/analytics/TrackUsage";
import { Pages } from "store/api/page/Pages";
import type { TPage } from "store/api/page/TPage";
import type { URI } from "zcore/net/URI";
import { need } from "zinject/need";

/** Parameters with which anybody could sign in, or that identify the user. They are never reported. */
const PRIVATE = /^(token|sso|id)$/i;

/** Reports the pages that the user sees. */
export class PageTracker {
  private readonly trackUsage = need(TrackUsage);
  private readonly impressionTracker = need(ImpressionTracker);

  trackPage(page: TPage): void {
    const { url, title, type } = page;
    this.trackUsage.dispatch(TrackingEventType.Page(url ? publicPath(url) : "", title));
    const item = Pages.firstItemEntry(page)?.data;
    if (item && type.name === "ItemDetail") this.impressionTracker.trackShowDetail(item);
  }
}

function publicPath(url: URI): string {
  const shown = url.copy();
  for (const [key, value] of url.parameters)
    if (PRIVATE.test(key) || value.includes("@")) shown.parameters.delete(key);
  return shown.resource;
}
