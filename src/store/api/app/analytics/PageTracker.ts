import { ImpressionTracker } from "store/api/app/analytics/ImpressionTracker";
import { TrackingEventType, TrackUsage } from "store/api/app/analytics/TrackUsage";
import { TItem } from "store/api/item/TItem";
import type { TPage } from "store/api/page/TPage";
import type { URI } from "zcore/net/URI";
import { need } from "zinject/need";

/** Parameters that let somebody in or identify them. They are never reported. */
const PRIVATE = /^(token|sso|id)$/i;

/** Reports the pages that the user sees. */
export class PageTracker {
  private readonly trackUsage = need(TrackUsage);
  private readonly impressionTracker = need(ImpressionTracker);

  trackPage({ url, title, type, entries }: TPage): void {
    this.trackUsage.dispatch(TrackingEventType.Page(url ? publicPath(url) : "", title));
    if (type.name !== "ItemDetail") return;
    for (const { data } of entries) {
      if (!(data instanceof TItem)) continue;
      this.impressionTracker.trackShowDetail(data);
      return;
    }
  }
}

function publicPath(url: URI): string {
  const shown = url.copy();
  for (const [key, value] of url.parameters)
    if (PRIVATE.test(key) || value.includes("@")) shown.parameters.delete(key);
  return shown.resource;
}
