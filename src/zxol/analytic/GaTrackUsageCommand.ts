import { ServiceError } from "app/mvc/ServiceError";
import { type HitValue, type Product, ProductActionType } from "ga/ecommerce/Product";
import { HitBuilder } from "ga/hits/HitBuilder";
import { ParameterType } from "ga/ParameterType";
import { Tracker } from "ga/Tracker";
import {
  type BrowseTrackingEventType,
  type ItemTrackingEventType,
  TrackingEventType,
  type VideoTrackingEventType,
} from "store/api/app/analytics/TrackUsage";
import { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { TPageEntry } from "store/api/page/TPageEntry";
import { TSearchItem } from "store/api/search/SearchQuery";
import { inWords, isEnumValue } from "zcore/Enum";
import { Exception } from "zcore/exception/Exception";
import type { Class } from "zcore/Type";
import { maybe, need } from "zinject/need";
import { Command } from "zmvc/impl/Command";
import { AccountModel } from "zxol/account/AccountModel";
import { ItemCache } from "zxol/catalogue/ItemCache";
import { PlaybackSession } from "zxol/playback/PlaybackSession";

/** Sends an event to the analytics, if the app has a tracker. */
export class GaTrackUsageCommand extends Command {
  private readonly event = need(TrackingEventType as unknown as Class<TrackingEventType>);
  private readonly itemCache = need(ItemCache);
  private readonly playbackSession = maybe(PlaybackSession);
  private readonly accountModel = need(AccountModel);
  private readonly tracker = maybe(Tracker);

  override execute(): void {
    const { event } = this;
    if (!this.tracker) return;
    switch (event.name) {
      case "Page":
        this.send(new HitBuilder("PageView", { path: event.path, title: event.title }));
        break;
      case "Browse":
        this.trackBrowsing(event.event);
        break;
      case "Item":
        this.trackItem(event.event);
        break;
      case "Video":
        this.trackVideo(event.event);
        break;
      case "Error":
        this.tell("Application", "Error", textOf(event.error));
        break;
      case "Custom":
        this.tell(event.category, event.action, event.label, event.value);
    }
  }

  private trackBrowsing(event: BrowseTrackingEventType): void {
    if (event.name === "Search") this.tell("Browse", "Search", event.term, event.numResults);
    else this.tell("Browse", event.action, event.label, event.value);
  }

  private trackItem(event: ItemTrackingEventType): void {
    switch (event.name) {
      case "Impression":
        this.trackImpression(event.items, listName(event.list));
        break;
      case "ShowDetail":
        this.trackProducts(ProductActionType.Detail, event.items, listName(event.list));
        break;
      case "Click":
        this.trackProducts(ProductActionType.Click, event.items, listName(event.list));
        break;
      case "Custom":
        this.tell("Item", event.action || event.name, event.label, event.value);
        break;
      default:
        this.tell("Item", event.action ?? event.name, event.item.id);
    }
  }

  private trackVideo(event: VideoTrackingEventType): void {
    if (event.name === "Custom") {
      this.tell("Video", event.action || event.name, event.label, event.value);
      return;
    }
    if (event.name === "Stop" || event.name === "Error") this.playbackSession?.end();
    const isTrailer = this.itemCache.get(event.itemId)?.type === ItemType.Trailer;
    const label = event.name === "Error" ? textOf(event.error) : event.itemId;
    this.tell(isTrailer ? "Trailer" : "Video", event.name, label, "value" in event ? event.value : 0);
  }

  private trackImpression(items: readonly (TItem | null)[], list: string | null): void {
    const products = productsOf(items);
    if (products.length === 0) return;
    const hit = new HitBuilder("Event", { category: "Item", action: "Impression", label: list });
    for (const product of products) hit.addImpression(product, list ?? "");
    this.send(hit);
  }

  private trackProducts(
    type: ProductActionType,
    items: readonly (TItem | null)[],
    list: string | null,
  ): void {
    const products = productsOf(items);
    if (products.length === 0) return;
    const hit = new HitBuilder("Event", { category: "Item", action: type.name, label: list });
    hit.setProductAction({ type, list });
    for (const product of products) hit.addProduct(product);
    this.send(hit);
  }

  private tell(category: string, action: string, label: string, value?: unknown): void {
    const fields = { category, action, label: withoutAddresses(label), value: (value ?? 0) as HitValue };
    this.send(new HitBuilder("Event", fields));
  }

  /** Names the user only if the account allows tracking. This may change from hit to hit. */
  private send(hit: HitBuilder): void {
    const { active, account, accountId } = this.accountModel;
    this.tracker?.set(ParameterType.UserId, active && account?.trackUsage ? accountId : null);
    this.tracker?.track(hit.build());
  }
}

function productsOf(items: readonly (TItem | null)[]): Product[] {
  return items
    .filter((item) => item !== null)
    .filter(({ id, title, shortTitle }) => id || title || shortTitle)
    .map(({ id, title, shortTitle, type }) => ({ id, name: shortTitle || title, category: type.name }));
}

function listName(list: unknown): string | null {
  if (typeof list === "string") return list;
  if (list instanceof TPageEntry) {
    const { id } = (list.data ?? list) as { id?: string };
    return [id, list.title, list.type && inWords(list.type)].join(" : ");
  }
  if (list instanceof TCategory) return inWords(list.type);
  if (list instanceof TLink) return "Link";
  return list instanceof TSearchItem ? "Search" : null;
}

function textOf(error: unknown): string {
  if (error instanceof ServiceError) return `${error.code}: ${error.message}`;
  return isEnumValue(error) ? inWords(error) : Exception.getMessage(error);
}

/** Removes email and web addresses, which may say who the user is, or hold a token. */
function withoutAddresses(text: string): string {
  return text.replace(/\w+:\/\/\S+|\S+@\S+\.\S+/g, "…");
}
