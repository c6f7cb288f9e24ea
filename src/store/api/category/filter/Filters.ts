import type { FilterGroup, FilterGroupType } from "store/api/category/filter/FilterGroup";
import { TFilter } from "store/api/category/filter/TFilter";
import { Signal0 } from "zsignal/Signal";
import type { Slot } from "zsignal/Slot";
import { Lib } from "zui/Lib";

/** All that narrows and sorts a category. Changes are announced together, at the start of the next frame. */
export class Filters {
  readonly groups: FilterGroup[] = [];
  /** Whether the last update found any filter active. */
  active = false;

  private on = true;
  private signal: Signal0 | null = null;
  private scheduled: Slot<[]> | null = null;

  get updated(): Signal0 {
    return (this.signal ??= new Signal0());
  }

  get empty(): boolean {
    return this.groups.length === 0;
  }

  get enabled(): boolean {
    return this.on && !this.empty;
  }

  set enabled(enabled: boolean) {
    this.on = enabled;
  }

  add(group: FilterGroup): void {
    this.groups.push(group);
    group.changed = () => {
      this.scheduled ??= Lib.frameEntered.addOnce(() => this.validate());
    };
  }

  addAll(groups: Iterable<FilterGroup>): void {
    for (const group of groups) this.add(group);
  }

  remove(group: FilterGroup): void {
    const index = this.groups.indexOf(group);
    if (index >= 0) this.groups.splice(index, 1);
  }

  getGroup(type: FilterGroupType): FilterGroup | null {
    return this.groups.find((group) => group.type === type) ?? null;
  }

  /** Runs a pending update at once, without waiting for the next frame. */
  validate(): void {
    if (!this.scheduled) return;
    this.scheduled.remove();
    this.scheduled = null;
    this.update();
  }

  update(): void {
    this.active = this.groups.some((group) => !group.inactive);
    this.signal?.dispatch();
  }

  reset(): void {
    for (const group of this.groups)
      group.choose(group.defaultFilter === TFilter.NULL ? null : group.defaultFilter);
  }

  cloneInto(target: Filters): void {
    target.addAll(this.groups.map((group) => group.clone()));
  }
}
