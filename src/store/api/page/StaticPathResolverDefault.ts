import { ItemActionInfo } from "store/api/item/ItemActionInfo";
import { TCredit } from "store/api/item/TCredit";
import { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { StaticPathResolver } from "store/api/page/StaticPathResolver";
import { StaticPaths } from "store/api/page/StaticPaths";
import { need } from "zinject/need";

/** Knows the page of an item, a person or an item's sub-page by the store's paths. */
export class StaticPathResolverDefault extends StaticPathResolver {
  private readonly staticPaths = need(StaticPaths);

  resolve(data: unknown): string | null {
    const { staticPaths } = this;
    if (data instanceof TItem) return this.fill(this.templateOf(data), data);
    if (data instanceof TCredit) return staticPaths.build(staticPaths.CREDIT, data.name);
    if (!(data instanceof ItemActionInfo)) return null;
    const { item, type } = data;
    const path = this.fill(this.subPageOf(data), item);
    if (!path || type.name !== "Checkout" || !type.offer) return path;
    return `${path}?offerId=${encodeURIComponent(type.offer.id)}`;
  }

  private fill(template: string | undefined, { id }: TItem): string | null {
    return template === undefined ? null : this.staticPaths.build(template, id);
  }

  private templateOf(item: TItem): string | undefined {
    const { staticPaths: paths } = this;
    if (item instanceof TLink) return item.path;
    const templates: Partial<Record<TItem["type"]["name"], string>> = {
      Movie: paths.MOVIE_DETAIL,
      Show: paths.SHOW_DETAIL,
      Season: paths.SEASON_DETAIL,
      Episode: paths.EPISODE_DETAIL,
      Trailer: paths.TRAILER_DETAIL,
    };
    return templates[item.type.name];
  }

  private subPageOf({ item, type }: ItemActionInfo): string | undefined {
    const { staticPaths: paths } = this;
    const templates: Record<typeof type.name, Partial<Record<TItem["type"]["name"], string>>> = {
      CastAndCrew: { Movie: paths.MOVIE_CAST, Episode: paths.EPISODE_CAST },
      Trailers: { Movie: paths.MOVIE_TRAILERS, Episode: paths.EPISODE_TRAILERS },
      Recommended: {
        Movie: paths.MOVIE_RECOMMENDED,
        Show: paths.SHOW_RECOMMENDED,
        Season: paths.SEASON_RECOMMENDED,
        Episode: paths.EPISODE_RECOMMENDED,
      },
      Checkout: {
        Movie: paths.MOVIE_CHECKOUT,
        Show: paths.SHOW_CHECKOUT,
        Season: paths.SEASON_CHECKOUT,
        Episode: paths.EPISODE_CHECKOUT,
      },
    };
    return templates[type.name][item.type.name];
  }
}
