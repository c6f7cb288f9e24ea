import { ResumePosition } from "store/api/account/profile/ItemSessionRequests";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { valueNamed } from "zcore/Enum";
import { set } from "zcore/set";
import { isText, LocalStorage } from "zdata/LocalStorage";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { ProfileModel } from "zxol/account/profile/ProfileModel";

/** Where a profile has stopped watching an item, in the form that is stored. */
export interface UnsavedPlace {
  readonly profileId: string;
  readonly itemId: string;
  readonly itemType: string;
  /** In seconds; -1 at the end. */
  readonly position: number;
  /** The date and time of the place, as an ISO text. */
  readonly reached: string;
  /** The service's position from which this device has gone on, as far as it was known here; null for none. */
  former: number | null;
  /** The positions sent so far: the service may have taken any of them. Older versions kept none. */
  readonly sent?: number[];
}

/**
 * The places in films that the service hasn't confirmed yet. They outlive the app, until the user signs out.
 *
 * `ItemSessionModel` knows these places and the service's resume points, and tells which of the two counts in a film:
 *
 * 1. `beginFilm` notes the service's position as it is known when the player opens: `former`.
 * 2. `keepPlace` keeps a place every few seconds, and when the film stops. It counts at once.
 * 3. `SaveResumePosition` sends it, and tries until the service has taken or refused it. `placeSaved` makes it the
 *    resume point, from which the film goes on: the new `former`.
 * 4. If the service's position is another than `former`, another device has gone on with the film. Then the place that
 *    lies further on counts, or the later one: `isOvertaken`.
 */
export class UnsavedPlaces {
  private readonly accountModel = need(AccountModel);
  private readonly profileModel = need(ProfileModel);
  private readonly storage = new LocalStorage("zxol.account.profile.UnsavedPlaces", {
    secret: true,
    accepts: isPlace,
  });

  /** The active profile's unsaved place in an item, or null. */
  placeIn(itemId: string): UnsavedPlace | null {
    const key = keyOf({ profileId: this.profileId, itemId });
    return this.storage.exists(key) ? (this.storage.get(key) as UnsavedPlace) : null;
  }

  /** The active profile's places, as `SaveResumePosition` takes them. */
  get positions(): ResumePosition[] {
    const places = [...this.storage] as UnsavedPlace[];
    return places
      .filter(({ profileId }) => profileId === this.profileId)
      .map(({ itemId, itemType, position, reached }) => {
        const item = set(new TItem(null, itemId), {
          type: valueNamed(ItemType, itemType) ?? ItemType.Unknown,
        });
        return new ResumePosition(item, position, new Date(reached));
      });
  }

  /** Replaces the item's former place. Nothing is kept for a signed-out user. */
  keep({ item, position, reached }: ResumePosition, former: number | null): UnsavedPlace | null {
    const { profileId, storage } = this;
    if (profileId === null) return null;
    const kept = this.placeIn(item.id);
    const hasPaused = kept?.position === Math.trunc(position);
    const place = {
      profileId,
      itemId: item.id,
      itemType: item.type.name,
      position: Math.trunc(position),
      reached: hasPaused ? kept.reached : reached.toISOString(),
      former: hasPaused ? kept.former : former,
      sent: kept?.sent ?? [],
    };
    storage.set(keyOf(place), place);
    storage.save();
    return place;
  }

  /** Notes that a place is on its way to the service as this position. */
  sent({ sent }: UnsavedPlace, position: number): void {
    if (!sent || sent.includes(position)) return;
    sent.push(position);
    this.storage.save();
  }

  /** Forgets the place, unless a newer one has replaced it. */
  forget(place: UnsavedPlace): void {
    const { storage } = this;
    const key = keyOf(place);
    if (!storage.exists(key) || storage.get(key) !== place) return;
    storage.remove(key);
    storage.save();
  }

  /** Forgets a place that the service has taken as this position. A newer one has gone on from there. */
  saved(place: UnsavedPlace, position: number): void {
    this.forget(place);
    const newer = this.placeIn(place.itemId);
    if (!newer) return;
    newer.former = position;
    this.storage.save();
  }

  clear(): void {
    this.storage.clear();
  }

  private get profileId(): string | null {
    return this.profileModel.profileId ?? this.accountModel.currentProfile?.id ?? null;
  }
}

function isPlace(value: unknown): value is UnsavedPlace {
  const { profileId, itemId, position, reached, sent = [] } = (value ?? {}) as Partial<UnsavedPlace>;
  return [profileId, itemId, reached].every(isText) && typeof position === "number" && Array.isArray(sent);
}

function keyOf({ profileId, itemId }: { profileId: string | null; itemId: string }): string {
  return `${profileId} ${itemId}`;
}
