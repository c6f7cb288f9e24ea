import { row } from "toolkit/arrange";
import { looks, text } from "toolkit/look";
import { PageButton } from "toolkit/PageButton";
import { film, saveBookmark } from "toolkit/profile";
import { Section } from "toolkit/Section";
import { labelled } from "toolkit/texts";
import { ProfileAction } from "store/api/account/profile/ProfileAction";
import { TAction } from "store/api/TAction";
import { BRAND } from "store/style/Colors";
import { BookmarkButton } from "store/view/control/BookmarkButton";
import { LinkTextButton } from "store/view/control/LinkTextButton";
import { SpriteButton } from "store/view/control/SpriteButton";
import { StarRatingButton } from "store/view/control/StarRatingButton";
import { MoreDataButton } from "vantori/view/control/MoreDataButton";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";
import { set } from "zcore/set";

export function buttons(): Section {
  const count = text("Nothing tapped yet", looks.note, { role: "status" });
  let taps = 0;
  const tapped = () => (count.value = taps++ ? `Tapped ${taps} times` : "Tapped once");
  const off = new PageButton("Disabled", tapped);
  off.enabled = false;
  const product = set(new VantoriActionButton(), { data: "Watch now" });
  product.actioned.add(tapped);
  const more = set(new MoreDataButton("Load More"), { width: 160 });
  const link = set(new LinkTextButton(), { data: TAction.None });
  link.updateLabel("A link in a text", BRAND);
  const mark = set(new BookmarkButton(), { data: ProfileAction.Bookmark(film(11)) });
  mark.actioned.add(() => saveBookmark(film(11)));
  const stars = set(new StarRatingButton(), { avgRating: 7 });
  stars.rated.add((rating) => (stars.userRating = rating));
  const arrow = new SpriteButton("theme.png", {
    default: "hero-carousel-arrow",
    pressed: "hero-carousel-arrow-down",
  });
  arrow.ariaLabel = "Next";
  for (const button of [more, link, stars, arrow]) button.actioned.add(tapped);
  return new Section(
    "Buttons",
    "They act when the finger is lifted over them. Slide off, and nothing happens.",
    [
      row(8, new PageButton("Strong", tapped, "strong"), new PageButton("Plain", tapped), off, product),
      count,
      labelled("The store's own", row(20, more, link, mark, stars, arrow)),
    ],
  );
}
