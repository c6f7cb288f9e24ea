import { shelves } from "../catalogue/lists";
import { isImageClass, picture, sign } from "../pictures/Gallery";
import type { Ask } from "../wire/Ask";
import { refused } from "../wire/Refusal";
import type { Resources } from "./Resources";

export const pictures = {
  "GET ResizeImage/$value": (ask, { catalogue }) => {
    const id = ask.literal("EntityId") ?? "";
    const kind = (ask.literal("ImageId") ?? "").split(".").at(-1) ?? "";
    if (!isImageClass(kind)) throw refused.missing("such picture");
    const size = [sizeOf(ask, "Width"), sizeOf(ask, "Height")] as const;
    const item = catalogue.item(id);
    if (item?.ItemType === "rating") return { svg: sign(item.Title, kind, ...size) };
    const shelf =
      ask.literal("EntityType") === "ItemList" ? shelves.find((other) => other.id === id) : undefined;
    const sheet = shelf ? { art: shelf.art, title: shelf.name, seed: id } : catalogue.sheet(id);
    if (!sheet) throw refused.missing("such picture");
    return { svg: picture(shelf ? `list ${id}` : id, sheet, kind, ...size) };
  },
} satisfies Partial<Resources>;

function sizeOf(ask: Ask, side: "Width" | "Height"): number {
  return ask.number(side) ?? 0;
}
