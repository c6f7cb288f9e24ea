import { row, tile } from "toolkit/arrange";
import { artwork } from "toolkit/artwork";
import { titleOf } from "toolkit/films";
import { box } from "toolkit/look";
import { Section } from "toolkit/Section";
import { labelled } from "toolkit/texts";
import { AccountModel } from "store/api/account/AccountModel";
import { ItemSession } from "store/api/account/profile/ItemSession";
import { ItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { TClassification } from "store/api/item/TClassification";
import { TItem } from "store/api/item/TItem";
import { LinkFormat, TLink } from "store/api/item/TLink";
import { TMovie } from "store/api/item/TMovie";
import { TShow } from "store/api/item/TShow";
import { TAction } from "store/api/TAction";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";
import { ListImagePosterButton } from "store/view/control/packshot/ListImagePosterButton";
import type { PackshotButtonBase } from "store/view/control/packshot/PackshotButtonBase";
import { VantoriPackshotButton } from "vantori/view/control/packshot/VantoriPackshotButton";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";
import { DataContainer } from "zui/core/DataContainer";
import type { Display } from "zui/display/Display";

const injector = new Injector();
injector.mapSingleton(AccountModel);
const profile = injector.instantiate(ItemSessionModel);
const rating = new TClassification(null, "pg", "PG");

export function tiles(): Section {
  ImageResolver.resolver = artwork;
  profile.itemBookmarks.set("2", "bookmark");
  profile.itemBookmarks.set("3", ItemSession.BOOKMARK_PENDING);
  profile.itemResumePoints.set("4", 60);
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

function film(number: number, id = String(number)): TItem {
  return set(new TMovie(null, id, titleOf(number), profile.session), { classification: rating });
}

function link(number: number, format: LinkFormat): TLink {
  return set(new TLink(null, String(number), titleOf(number)), { format });
}

function shown(name: string, item: TItem, imageType: ImageType | null = null): Display {
  return framed(name, set(new VantoriPackshotButton(), { imageType }), item);
}

/** On the dark ground of the store. */
function framed(name: string, button: PackshotButtonBase, item: TItem): Display {
  button.data = item;
  button.validate();
  const ground = set(new DataContainer(), { width: button.width + 16, height: button.height + 16 });
  ground.fill = box(0x23303a, {}).fill;
  ground.addComponent(button, { x: 8, y: 8 });
  ground.dispatcher.add(() => save(item), TAction);
  return tile(ground.width, ground, name);
}

/** As the service does it. */
function save({ id }: TItem): void {
  const wasBookmarked = profile.itemBookmarks.has(id);
  profile.itemBookmarks.set(id, ItemSession.BOOKMARK_PENDING);
  profile.updated.dispatch(id);
  setTimeout(() => {
    if (wasBookmarked) profile.itemBookmarks.delete(id);
    else profile.itemBookmarks.set(id, "bookmark");
    profile.updated.dispatch(id);
  }, 700);
}
