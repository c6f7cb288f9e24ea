import { enumeration, type EnumOf } from "zcore/Enum";
import { Event } from "zsignal/EventSignal";

/** What happened to a collection, with the values concerned: of a replacement the old ones. */
export const CollectionEventType = enumeration({
  Add: (values: readonly unknown[]) => ({ values }),
  Remove: (values: readonly unknown[]) => ({ values }),
  Replace: (values: readonly unknown[]) => ({ values }),
});
export type CollectionEventType = EnumOf<typeof CollectionEventType>;

/** Where a list has changed: positions after an addition, and before a removal. */
export const ChangeLocation = enumeration({
  /** The end is excluded. */
  Range: (start: number, end: number) => ({ start, end }),
  /** Ascending. */
  Indices: (indices: readonly number[]) => ({ indices }),
});
export type ChangeLocation = EnumOf<typeof ChangeLocation>;

export class ListEvent extends Event<CollectionEventType> {
  constructor(
    type: CollectionEventType,
    readonly location: ChangeLocation,
  ) {
    super(type);
  }
}
