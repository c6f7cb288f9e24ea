import { artwork } from "toolkit/artwork";
import { titleOf } from "toolkit/films";
import { Section } from "toolkit/Section";
import { labelled } from "toolkit/texts";
import { TCategory } from "store/api/category/TCategory";
import { TMovie } from "store/api/item/TMovie";
import { PageEntryType } from "store/api/page/PageEntryType";
import { TPageEntry } from "store/api/page/TPageEntry";
import { ImageResolver } from "store/api/util/ImageResolver";
import { HeaderViewDesktop } from "store/app/header/desktop/HeaderViewDesktop";
import { UnsupportedPageEntryView } from "store/page/entry/browser/UnsupportedPageEntryView";
import { AnonymousUpsellView } from "store/page/entry/large/AnonymousUpsellView";
import {
  CustomChartPosterCarousel,
  CustomChartTileCarousel,
} from "store/page/entry/large/CustomChartCarouselBase";
import type { PagedCarousel } from "store/view/container/PagedCarousel";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";
import { Display } from "zui/display/Display";

/** Kinds of page entries that no page of the demo store shows. */
export function entries(): Section {
  ImageResolver.resolver = artwork;
  const unsupported = set(new UnsupportedPageEntryView(), { fill: new Color(0x23303a) });
  unsupported.data = set(new TPageEntry(), { type: PageEntryType.Unsupported("hologram-stage") });
  return new Section("Rows", "What the store could show, and does nowhere today.", [
    labelled("A chart behind a poster", chart(new CustomChartPosterCarousel())),
    labelled("A chart behind a tile", chart(new CustomChartTileCarousel())),
    labelled("For people without an account", upsell()),
    labelled("Of no known kind", unsupported),
    labelled("The bar of a wide window", header()),
  ]);
}

/** The whole banner, scaled to the width of its frame. */
function upsell(): Display {
  const view = set(new AnonymousUpsellView(), { left: null, right: null });
  const banner = view.getChildAt(0)!;
  const frame = set(new Display(), { left: 0, right: 0, clip: true });
  frame.addChild(view);
  const fit = () => {
    const scale = frame.width / banner.width;
    set(view, { x: -banner.x * scale, scaleX: scale, scaleY: scale });
    frame.height = Math.round(banner.height * scale);
  };
  frame.changed.add(fit);
  banner.changed.add(fit);
  return frame;
}

function header(): Display {
  const bar = set(new HeaderViewDesktop(), { right: null, width: 640, activeProfile: null });
  const frame = set(new Display(), { left: 0, right: 0, height: bar.height });
  frame.setStyle("overflowX", "auto");
  frame.addChild(bar);
  return frame;
}

function chart(carousel: PagedCarousel): PagedCarousel {
  const category = new TCategory(null, "chart", "Chart");
  const genres = ["science fiction", "drama"];
  for (let i = 1; i <= 7; i++) category.items.add(set(new TMovie(null, String(i), titleOf(i)), { genres }));
  category.hasLoaded = true;
  return set(carousel, { left: 0, right: 0, data: category });
}
