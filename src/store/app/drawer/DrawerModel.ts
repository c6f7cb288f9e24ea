import { StackModel } from "app/model/StackModel";
import { ViewEntity } from "app/model/ViewEntity";
import { enumeration, type EnumOf } from "zcore/Enum";
import { Signal0 } from "zsignal/Signal";

export const DrawerType = enumeration({
  Browse: null,
  Search: null,
  Account: null,
  Watchlist: null,
  MultiCategoryMenu: null,
});
export type DrawerType = EnumOf<typeof DrawerType>;

/** A panel at the side of the screen. */
export class Drawer extends ViewEntity {}

/** At most one drawer is open. */
export class DrawerModel extends StackModel<Drawer> {
  /** The open drawer is asked to go. */
  readonly closing = new Signal0();
  /** The drawer has gone from sight. */
  readonly closed = new Signal0();
  /** While set, only a forced `hide` closes the drawer. */
  keepOpen = false;

  show(type: DrawerType): void {
    const drawer = this.get(type);
    if (drawer) this.reset(drawer);
  }

  hide(force = false): void {
    if (this.keepOpen && !force) return;
    this.keepOpen = false;
    this.pop();
    this.closing.dispatch();
  }
}
