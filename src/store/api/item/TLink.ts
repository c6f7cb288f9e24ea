import type { ItemSession } from "store/api/account/profile/ItemSession";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { enumeration, type EnumOf } from "zcore/Enum";
import type { SelectableList } from "zdata/SelectableList";

/** What the tile of a link shows. */
export const LinkFormat = enumeration({
  /** The first, second or third branded picture, with the title in capitals. */
  Primary: null,
  Secondary: null,
  Tertiary: null,
  /** The link's own picture; at the head of a category it becomes the carousel's hero. */
  ListImage: null,
  /** The title in capitals on a coloured ground. */
  ListTitle: null,
  /** The link's own picture. */
  Unknown: null,
});
export type LinkFormat = EnumOf<typeof LinkFormat>;

/** An item that leads to a path of the app, or to an address outside. */
export class TLink extends TItem {
  override type: ItemType = ItemType.Link;
  /** In a menu: what opens below the link. */
  override childItems!: SelectableList<TLink> | null;
  /** Put in front of a category by the app itself: the service doesn't count it. */
  local = false;
  format: LinkFormat = LinkFormat.Unknown;

  constructor(
    native: unknown = null,
    id = "",
    title = "",
    session: ItemSession | null = null,
    public path = "",
  ) {
    super(native, id, title, session);
  }

  static forPath(path: string, title = ""): TLink {
    return new TLink(null, "", title, null, path);
  }
}
