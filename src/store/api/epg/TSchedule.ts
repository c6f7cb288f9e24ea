import { TEntity } from "app/model/TEntity";
import type { TItem } from "store/api/item/TItem";
import { SelectableList } from "zdata/SelectableList";

/** An item that occupies a broadcast slot. */
export interface Schedulable {
  readonly schedule: TSchedule;
}

export function isSchedulable(item: TItem): item is TItem & Schedulable {
  return "schedule" in item && item.schedule instanceof TSchedule;
}

export class TChannel extends TEntity {
  number: string | null = null;
  readonly scheduledItems = new SelectableList<TItem>();
}

export class TSchedule extends TEntity {
  static readonly NULL = new TSchedule();

  channel: TChannel | null = null;

  constructor(
    native: unknown = null,
    id = "",
    title = "",
    public startDate = new Date(),
    public endDate = startDate,
  ) {
    super(native, id, title);
  }

  get startTime(): number {
    return this.startDate.getTime();
  }

  get endTime(): number {
    return this.endDate.getTime();
  }

  /** In milliseconds. */
  get duration(): number {
    return this.endTime - this.startTime;
  }
}
