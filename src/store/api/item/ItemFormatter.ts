import { isSchedulable, type TChannel } from "store/api/epg/TSchedule";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import { OfferAvailability, TOffer } from "store/api/item/offer/TOffer";
import { OfferDelivery, OfferOwnership } from "store/api/item/offer/TOfferRights";
import { TBundle } from "store/api/item/TBundle";
import { CreditRole, CreditRoles, type TCredit } from "store/api/item/TCredit";
import { TEpisode } from "store/api/item/TEpisode";
import type { TItem } from "store/api/item/TItem";
import { TSeason } from "store/api/item/TSeason";
import { TShow } from "store/api/item/TShow";
import { ItemSession } from "store/api/account/profile/ItemSession";
import { TEntitlement } from "store/api/account/TEntitlement";
import { DateFormatter, TimePrecision } from "store/api/util/DateFormatter";
import { ImageResolver } from "store/api/util/ImageResolver";
import type { ImageType } from "store/api/util/ImageType";
import { Icon } from "store/style/Icon";
import { Strings } from "zcore/util/Strings";
import { swappable } from "zcore/swappable";

type Maybe<T> = T | null | undefined;

/** Labels with their values, row by row. */
export type Metadata = readonly (readonly [label: string, value: string])[];

const NOT_AVAILABLE = "Not available";
const STARS = 5;
const { ICON_STAR, ICON_STAR_HALF_FILL, ICON_STAR_EMPTY, ICON_SPINNER } = Icon;

/** Items in words, as tiles, rows, heroes and detail pages show them. What is missing leaves no trace. */
export class ItemFormatterImpl {
  getImageType(item: Maybe<TItem>): ImageType {
    return ImageResolver.getImageTypeForItemType(item?.type ?? ItemType.Unknown);
  }

  formatTitle(item: TItem): string {
    return (item instanceof TEpisode && item.episodeTitle) || item.title;
  }

  formatTitleShort(item: TItem): string {
    return item.shortTitle ?? "";
  }

  /** An episode with its number: "3. The Journey". */
  formatTitleSummary(item: TItem): string {
    const number = item instanceof TEpisode ? item.episodeNumber : null;
    return (number === null ? "" : `${number}. `) + this.formatTitle(item);
  }

  formatChildrenTitle(item: TItem): string {
    const titles: Partial<Record<ItemType["name"], string>> = {
      Show: "Seasons",
      Season: "Episodes",
      Bundle: "Items",
    };
    return titles[item.type.name] ?? "Children";
  }

  /** How much there is of an item, and its year: "12 Episodes Available (2014)". */
  formatSubline(item: Maybe<TItem>, includeParentTitle = true): string {
    if (!Items.isNotNull(item)) return "";
    const text = this.sublineOf(item, includeParentTitle);
    if (!Items.hasReleaseYear(item)) return text ?? "";
    const year = item.releaseYear!;
    return text === null && item.type !== ItemType.Movie ? year : `${text ?? ""} (${year})`;
  }

  formatSummaryChildren(item: Maybe<TItem>): string {
    if (item instanceof TShow) {
      const seasons = positive(item.seasonCount) ?? item.numChildren ?? 0;
      if (seasons > 1) return Strings.pluralize(seasons, "Season");
      const episodes = seasons === 1 ? positive(item.numGrandchildren) : null;
      return episodes ? Strings.pluralize(episodes, "Episode") : "";
    }
    if (item instanceof TSeason) {
      const episodes = positive(item.episodeCount) ?? positive(item.numChildren);
      return episodes ? Strings.pluralize(episodes, "Episode") : "";
    }
    return item instanceof TBundle ? Strings.pluralize(item.itemCount ?? 0, "Item") : "";
  }

  /** Made for rich text: the blanks of the separator are kept. */
  formatSummaryMetadata(item: Maybe<TItem>, separator = "  "): string {
    if (!Items.isNotNull(item)) return "";
    const { type, classification, releaseYear } = item;
    const fields: (string | null)[] = [
      type === ItemType.Show ? null : (classification?.title ?? null),
      type === ItemType.Show || type === ItemType.Season ? this.formatSummaryChildren(item) : null,
      Items.hasGenres(item) ? this.formatGenres(item, 2) : null,
      this.formatDuration(item) || null,
      Items.hasReleaseYear(item) ? releaseYear : null,
    ];
    return fields
      .filter((field) => field !== null)
      .map(Strings.escapeHtml)
      .join(Strings.escapeHtml(separator).replaceAll(" ", "&nbsp;"));
  }

  formatDetailMetadataList(item: Maybe<TItem>): Metadata | null {
    if (!Items.isNotNull(item)) return null;
    return rows([
      ["Rating", item.classification?.title],
      ["Released", Items.hasReleaseYear(item) && item.releaseYear],
      ...this.sizeOf(item),
      ["Genres", this.formatGenres(item)],
      ["Languages", item.languages && Strings.capitalize(item.languages.join(", "))],
      ["Audio", item.audio && Strings.capitalize(item.audio.join(", "))],
      ["Closed Captioning", item.captionAvailability && "Available"],
    ]);
  }

  /** Who directed it and who stars in it, a line each. */
  formatDetailIntro(item: Maybe<TItem>): string {
    const names = (role: CreditRole) =>
      (item?.credits ?? []).filter((credit) => credit.role === role).map((credit) => credit.name);
    const directors = names(CreditRole.Director).join(", ");
    const actors = names(CreditRole.Actor).slice(0, 3).join(", ");
    return [directors && `Director: ${directors}`, actors && `Starring: ${actors}`]
      .filter(Boolean)
      .join("\n");
  }

  /** By readable role. Actors are titled with the part they play. */
  formatCredits(item: Maybe<TItem>): Map<string, TCredit[]> {
    const byRole = new Map<string, TCredit[]>();
    for (const credit of item?.credits ?? []) {
      const role = CreditRoles.toReadableString(credit.role);
      if (credit.role === CreditRole.Actor)
        credit.title = credit.name + (credit.character && ` (${credit.character})`);
      byRole.set(role, [...(byRole.get(role) ?? []), credit]);
    }
    return byRole;
  }

  formatDescription(item: TItem): string {
    return told(item.longDescription || item.description);
  }

  /** Cut between two words. */
  formatDescriptionShort(item: TItem, maxLength = 100): string {
    const text = told(item.description || item.longDescription);
    if (text.length <= maxLength) return text;
    const cut = text.slice(0, maxLength).search(/[ \n][^ \n]*$/);
    return `${cut < 0 ? text : text.slice(0, cut).trimEnd()}...`;
  }

  formatDuration(item: Maybe<TItem>): string {
    const duration = positive(item?.duration);
    if (duration === null) return "";
    return duration < 60 ? `${duration} sec` : `${Math.round(duration / 60)} min`;
  }

  formatGenres(item: Maybe<TItem>, maxCount = -1): string {
    const genres = item?.genres ?? [];
    return Strings.capitalize(genres.slice(0, maxCount < 0 ? undefined : maxCount).join(", "));
  }

  formatAdvisory(item: Maybe<TItem>): string {
    const classification = item?.classification;
    return classification ? `${classification.title} ${classification.advisoryText}` : NOT_AVAILABLE;
  }

  formatTags(item: TItem): string {
    return item.tags?.[0] ?? "";
  }

  /** Glyphs of the icon font: five stars for ten points, or a spinner while the rating is being saved. */
  formatUserRating(item: TItem): string {
    const own = item.session?.userRating ?? -1;
    if (own === ItemSession.RATING_PENDING) return ICON_SPINNER;
    const rating = own >= 0 ? own : Math.round(item.averageUserRating ?? 0);
    if (rating < 1) return "";
    const stars = Math.min(STARS, rating / 2);
    return Array.from({ length: STARS }, (_, i) => {
      if (i >= stars) return ICON_STAR_EMPTY;
      return stars - i === 0.5 ? ICON_STAR_HALF_FILL : ICON_STAR;
    }).join(" ");
  }

  /** How long the user may still watch the item. */
  formatRightsExpiry(
    item: Maybe<TItem>,
    precision: TimePrecision = TimePrecision.Year,
    delivery: OfferDelivery = OfferDelivery.Stream,
  ): string {
    const rights = item?.session?.getBestEntitledRights(delivery);
    const end =
      rights instanceof TOffer
        ? rights.endDate
        : rights instanceof TEntitlement
          ? rights.expirationDate
          : null;
    return end ? DateFormatter.formatRemainingTime(end, precision) : "";
  }

  formatEntitlementExpiry(item: Maybe<TItem>): string {
    const entitlement = item?.session?.bestEntitlement;
    if (!entitlement) return "";
    if (entitlement.expired()) return "Expired";
    return entitlement.expirationDate ? DateFormatter.formatRemainingTime(entitlement.expirationDate) : "";
  }

  formatOfferExpiry(item: Maybe<TItem>): string {
    const ends = viewable(item?.offers ?? []).map((offer) => offer.endDate?.getTime() ?? 0);
    const latest = Math.max(0, ...ends);
    return latest > 0 ? `${DateFormatter.formatRemainingTime(new Date(latest))} Remaining` : "";
  }

  /** Whether an item is new, about to go, or yet to come. */
  formatOfferBadge(item: Maybe<TItem>): string {
    const offers = item?.offers ?? [];
    const first = offers.findIndex((offer) => offer.availability === OfferAvailability.ComingSoon);
    const [here, coming] = first < 0 ? [offers, []] : [offers.slice(0, first), offers.slice(first)];
    const running = viewable(here).filter(
      (offer): offer is TOffer & { startDate: Date; endDate: Date } =>
        offer.startDate !== null && offer.endDate !== null,
    );
    const [latest] = [...running].sort((a, b) => b.endDate.getTime() - a.endDate.getTime());
    const [earliest] = [...running]
      .filter((offer) => offer.startDate.getTime() < Date.now())
      .sort((a, b) => a.startDate.getTime() - b.startDate.getTime());
    for (const offer of [latest, earliest]) {
      const badge = offer && DateFormatter.formatContextualBadge(offer.startDate, offer.endDate);
      if (badge) return badge;
    }
    const available = offers.some((offer) => offer.availability === OfferAvailability.Available);
    return available ? "" : this.formatComingSoonBadge(this.getSoonestOffer(viewable(coming)));
  }

  formatComingSoonBadge(offer: TOffer | null): string {
    if (!offer) return "";
    const date = offer.startDate;
    if (!date) return "Coming Soon";
    return `Available ${DateFormatter.formatMonthName(date.getMonth()).slice(0, 3)} ${String(date.getDate()).padStart(2)}`;
  }

  /** When a programme is on; empty for items that are not broadcast. */
  formatScheduleBadge(item: TItem, withChannel = false): string {
    if (!isSchedulable(item)) return "";
    const { startDate, endDate, channel } = item.schedule;
    const text = DateFormatter.formatBroadcastDate(startDate, endDate);
    return withChannel && text ? this.concatenateScheduleBadgeWithChannelInfo(text, channel) : text;
  }

  concatenateScheduleBadgeWithChannelInfo(text: string, channel: TChannel | null): string {
    if (!channel?.title) return text;
    return `${text}${/on$/i.test(text) ? "" : " on"} ${channel.title}`;
  }

  protected getSoonestOffer(offers: TOffer[]): TOffer | null {
    const start = (offer: TOffer) => offer.startDate?.getTime() ?? Infinity;
    return offers.reduce<TOffer | null>((soonest, offer) => {
      return soonest && start(soonest) <= start(offer) ? soonest : offer;
    }, null);
  }

  /** The rows that say how long an item is, or how much it holds. */
  protected sizeOf(item: TItem): Row[] {
    if (item instanceof TShow) {
      const seasons = item.childItems?.toArray() ?? [];
      const sum = (count: (season: TItem) => Maybe<number>) =>
        seasons.reduce((total, season) => total + (positive(count(season)) ?? 0), 0);
      return [
        ["Seasons", seasons.length],
        ["Episodes", sum((season) => (season instanceof TSeason ? season.episodeCount : 0))],
        ["Runtime", minutes(sum((season) => season.duration))],
      ];
    }
    const runtime: Row = ["Runtime", this.formatDuration(item)];
    if (item instanceof TSeason) return [["Episodes", positive(item.episodeCount)], runtime];
    return item.type === ItemType.Movie || item.type === ItemType.Episode ? [runtime] : [];
  }

  private sublineOf(item: TItem, includeParentTitle: boolean): string | null {
    const available = (count: Maybe<number>, word: string) =>
      positive(count) ? `${Strings.pluralize(count!, word)} Available` : null;
    if (item instanceof TShow)
      return positive(item.numChildren)
        ? available(item.numGrandchildren, "Episode")
        : available(item.seasonCount, "Season");
    if (item instanceof TSeason)
      return available(item.episodeCount, "Episode") ?? available(item.numChildren, "Episode");
    if (item instanceof TEpisode && item.episodeTitle) {
      const number = positive(item.episodeNumber);
      return [includeParentTitle && item.parent?.title, number && `E${number}`].filter(Boolean).join(" ");
    }
    return item instanceof TBundle ? `${Strings.pluralize(item.itemCount ?? 0, "Item")} Available` : null;
  }
}

export const ItemFormatter = swappable(new ItemFormatterImpl());

type Row = [label: string, value: string | number | false | null | undefined];

/** Rows without a value are left out. */
export function rows(all: Row[]): Metadata {
  return all.flatMap(([label, value]) => (value ? [[label, String(value)] as const] : []));
}

function positive(number: Maybe<number>): number | null {
  return number && number > 0 ? number : null;
}

function minutes(seconds: number): string | null {
  return seconds > 0 ? `${Math.round(seconds / 60)} min` : null;
}

function told(text: Maybe<string>): string {
  return !text || text.toLowerCase() === "n/a" ? "" : text;
}

/** The offers that are neither rented nor bought. */
function viewable(offers: TOffer[]): TOffer[] {
  return offers.filter(
    ({ ownership }) => ownership !== OfferOwnership.Rent && ownership !== OfferOwnership.Buy,
  );
}
