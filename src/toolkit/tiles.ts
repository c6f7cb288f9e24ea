import { column, row, tile } from "toolkit/arrange";
import { artwork } from "toolkit/artwork";
import { titleOf } from "toolkit/films";
import { film, profile, rating, saveBookmark } from "toolkit/profile";
import { Section } from "toolkit/Section";
import { labelled } from "toolkit/texts";
import { TItem } from "store/api/item/TItem";
import { LinkFormat, TLink } from "store/api/item/TLink";
import { TShow } from "store/api/item/TShow";
import { TAction } from "store/api/TAction";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";
import { ListImagePosterButton } from "store/view/control/packshot/ListImagePosterButton";
import type { PackshotButtonBase } from "store/view/control/packshot/PackshotButtonBase";
import { SmallItemRowView } from "store/view/small/SmallItemRowView";
import { SmallRowView } from "store/view/small/SmallRowView";
import { VantoriPackshotButton } from "vantori/view/control/packshot/VantoriPackshotButton";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";
import type { Display } from "zui/display/Display";

/** The store is dark. */
const GROUND = 0x23303a;

export function tiles(): Section {
  ImageResolver.resolver = artwork;
  const { Primary, Secondary, Tertiary, ListImage, ListTitle } = LinkFormat;
  return new Section("Tiles", "What the store's rows are made of. A bookmark is saved after a moment.", [
    row(
      16,
      shown("As it comes", film(1)),
      shown("Bookmarked", film(2)),
      shown("Being saved", film(3)),
      shown("Begun", film(4)),
      shown("No picture", film(0, "")),
      shown("Still to come", TItem.NULL),
      shown("A show", set(new TShow(null, "7", titleOf(7), profile.session), { classification: rating })),
      shown("A block", film(8), ImageType.Block4x3),
    ),
    labelled("In a list", itemRows()),
    labelled(
      "Links",
      row(
        16,
        ...[Primary, Secondary, Tertiary, ListImage, ListTitle].map((format, i) =>
          framed(format.name, new LinkButtonDefault(), link(i + 20, format)),
        ),
        framed("A whole list", new ListImagePosterButton(), link(30, ListImage)),
      ),
    ),
  ]);
}

function itemRows(): Display {
  const rows = [1, 4, 9].map((number) => set(new SmallItemRowView(), { data: film(number) }));
  const plain = new SmallRowView();
  plain.label.value = "Everything else";
  const list = column(0, ...rows, plain);
  const ground = set(new DataContainer(), { left: 0, right: 0, resizeY: true, fill: new Color(GROUND) });
  ground.addChild(list);
  list.changed.add(() => (ground.height = list.height));
  return ground;
}

function link(number: number, format: LinkFormat): TLink {
  return set(new TLink(null, String(number), titleOf(number)), { format });
}

function shown(name: string, item: TItem, imageType: ImageType | null = null): Display {
  return framed(name, set(new VantoriPackshotButton(), { imageType }), item);
}

/** A named tile on the dark ground of the store. */
function framed(name: string, button: PackshotButtonBase, item: TItem): Display {
  button.data = item;
  button.validate();
  const ground = set(new DataContainer(), { width: button.width + 16, height: button.height + 16 });
  ground.fill = new Color(GROUND);
  ground.addComponent(button, { x: 8, y: 8 });
  ground.dispatcher.add(() => saveBookmark(item), TAction);
  return tile(ground.width, ground, name);
}
