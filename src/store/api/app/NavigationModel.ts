import type { TLink } from "store/api/item/TLink";
import type { SelectableList } from "zdata/SelectableList";
import { Signal0 } from "zsignal/Signal";

/** The menus. Null until they are loaded, and where there is none. A link's `childItems` are its sub-menu. */
export class NavigationModel {
  readonly changed = new Signal0();
  browse: SelectableList<TLink> | null = null;
  /** The first link leads to the profile. */
  account: SelectableList<TLink> | null = null;
  footer: SelectableList<TLink> | null = null;
}
