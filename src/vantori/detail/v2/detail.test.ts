import { AccountModel } from "store/api/account/AccountModel";
import { ItemSession } from "store/api/account/profile/ItemSession";
import { ItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { ItemAction } from "store/api/item/ItemAction";
import { OfferDelivery, TOfferRights } from "store/api/item/offer/TOfferRights";
import { CreditRole, TCredit } from "store/api/item/TCredit";
import { TItem } from "store/api/item/TItem";
import { TMovie } from "store/api/item/TMovie";
import { TSeason } from "store/api/item/TSeason";
import { TShow } from "store/api/item/TShow";
import { TAction } from "store/api/TAction";
import { usePictures } from "store/api/util/usePictures";
import { CastCrewView } from "store/detail/v2/view/CastCrewView";
import { ItemTitlesView } from "store/detail/v2/view/ItemTitlesView";
import { HeroImageView } from "store/detail/v2/view/HeroImageView";
import { SynopsisView } from "store/detail/v2/view/SynopsisView";
import { TitledItemMetadataView } from "store/detail/v2/view/TitledItemMetadataView";
import { RatingAndBookmarkView } from "store/detail/v2/view/RatingAndBookmarkView";
import { ReflowContainer, showItem } from "store/detail/v2/view/ReflowContainer";
import { afterEach, beforeEach, expect, onTestFinished, test } from "vitest";
import { ItemDetailView } from "vantori/detail/v2/common/ItemDetailView";
import { set } from "zcore/set";
import { SelectableList } from "zdata/SelectableList";
import { Injector } from "zinject/Injector";
import { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Touch } from "zui/event/Touch";
import { Lib } from "zui/Lib";

/** A profile that may watch every item once it has rights. */
class Profile extends ItemSessionModel {
  rights: TOfferRights | null = null;

  override isItemPlayable(): boolean {
    return this.rights !== null;
  }

  override getBestItemEntitledRights(_item: TItem, delivery: OfferDelivery): TOfferRights | null {
    return this.rights?.delivery.includes(delivery) ? this.rights : null;
  }
}

let stage: DataContainer;
let profile: Profile;
const validate = () => Node.validator.validate();

beforeEach(() => {
  const injector = new Injector();
  injector.mapSingleton(AccountModel);
  profile = injector.instantiate(Profile);
  onTestFinished(usePictures(({ id }) => `/never/${id}`, "/never/"));
  stage = Lib.display.addChild(set(new DataContainer(), { width: 360, height: 640 }));
});
afterEach(() => {
  Lib.display.removeChild(stage);
});

test("a column has no gaps for hidden parts, and makes room when they show again", () => {
  const column = stage.addComponent(new ReflowContainer(), { width: 100 });
  set(column.layout, { paddingTop: 5, paddingBottom: 7, spacingY: 10 });
  const parts = [20, 30, 40].map((height) => column.addComponent(new DataComponent(), { height }));
  const show = (...visible: boolean[]) => {
    parts.forEach((part, i) => (part.visible = visible[i]!));
    validate();
    return [...parts.filter((part) => part.visible).map(({ y }) => y), column.height];
  };
  expect(show(true, true, true)).toEqual([5, 35, 75, 122]);
  expect(show(false, true, true)).toEqual([5, 45, 92]);
  expect(show(true, false, false)).toEqual([5, 32]);
  expect(show(false, false, false)).toEqual([7]);
  expect(show(true, false, true)).toEqual([5, 35, 82]);
  parts[0]!.height = 50;
  expect(show(true, false, true)).toEqual([5, 65, 112]);
});

test("the picture of a film plays it for a user with rights, and shows the progress", () => {
  const film = set(new TMovie(null, "1", "Salt", profile.session), { duration: 1000 });
  const hero = stage.addComponent(new HeroImageView(), { width: 360 });
  const heard: unknown[] = [];
  stage.dispatcher.add((event: unknown) => void heard.push(event instanceof TAction ? event.type : event));
  const look = (item: TItem, position = 0) => {
    profile.itemResumePoints.set("1", position);
    showItem(hero, item);
    profile.updated.dispatch("1");
    validate();
    const bars = [...hero].filter(({ visible, height }) => visible && height === 8).map(({ width }) => width);
    return [
      hero.element.getAttribute("aria-label"),
      hero.imageIcon.visible && hero.imageIcon.assetURI,
      ...bars,
    ];
  };
  expect(look(film, 500)).toEqual([null, false]);

  const rights = (profile.rights = set(new TOfferRights(), { delivery: [OfferDelivery.Stream] }));
  expect(look(film)).toEqual(["Watch Salt", "badge-play.png"]);
  expect(look(film, 646)).toEqual(["Watch Salt", "badge-resume.png", 360, 232]);
  expect(look(film, 1000)).toEqual(["Watch Salt", "badge-resume.png"]);
  expect(look(film, ItemSession.RESUME_PENDING)).toEqual(["Watch Salt", "badge-resume.png"]);
  heard.length = 0;
  const drag = (x: number) => {
    const touch = new Touch(100, 50);
    Touch.start(touch);
    touch.updatePosition(x, 50);
    touch.complete();
    return heard;
  };
  const watch = ItemAction.Watch(film, rights);
  expect(drag(250)).not.toContainEqual(watch);
  expect(drag(110)).toContainEqual(watch);

  expect(look(new TShow(null, "1", "Harbour Row", profile.session))).toEqual([null, false]);
  expect([hero.enabled, hero.height]).toEqual([false, 202]);
  showItem(hero, new TMovie(null, "", "Without a picture"));
  expect(hero.visible).toBe(false);
});

test("the cast and crew has up to five names for each role", () => {
  const credit = (name: string, role: CreditRole, character = "") =>
    new TCredit(null, name, name, character, role);
  const { Actor, Director, Voice } = CreditRole;
  const view = stage.addComponent(new CastCrewView(), { width: 360 });
  const names = (...credits: TCredit[]) => {
    showItem(view, set(new TMovie(null, "1", "Salt"), { credits }));
    validate();
    return view.visible && view.element.innerText.split("\n").filter((line) => line);
  };
  const actors = ["Ada", "Ben", "Cleo", "Dan", "Eve", "Finn"].map((name) => credit(name, Actor));
  expect(names(credit("Zoe", Actor, "the Cook"), ...actors, credit("Max", Director, "Nobody"))).toEqual([
    "Cast & Crew",
    "Cast",
    "Zoe (the Cook),",
    "Ada,",
    "Ben,",
    "Cleo,",
    "Dan",
    "Director",
    "Max",
  ]);
  expect(names(credit("Max", Director), credit("Mia", Director))).toEqual([
    "Cast & Crew",
    "Directors",
    "Max,",
    "Mia",
  ]);
  expect(names(credit("Mia", Voice))).toBe(false);
});

test("a long name stays on the page when a phone is turned and turned back", () => {
  const credit = new TCredit(null, "1", "Hamish Bellweather", "the Piano Tuner", CreditRole.Actor);
  const view = stage.addComponent(new CastCrewView());
  const room = [360, 640, 360].map((width) => {
    view.width = width;
    showItem(view, set(new TMovie(null, "1", "Salt"), { credits: [credit] }));
    validate();
    const { right } = view.element.querySelector("[role=button]")!.getBoundingClientRect();
    return width - right + view.element.getBoundingClientRect().left;
  });
  expect(Math.min(...room)).toBeGreaterThanOrEqual(0);
});

test("the line below a title wraps on a narrow phone", () => {
  const film = set(new TMovie(null, "1", "Salvage Rights"), {
    genres: ["Science Fiction", "Thriller"],
    duration: 6480,
    releaseYear: "2022",
  });
  const titles = stage.addComponent(new ItemTitlesView(), { width: 200, data: film });
  validate();
  const { scrollWidth, clientWidth, scrollHeight, clientHeight } = titles.element.lastElementChild!;
  expect([scrollWidth, scrollHeight]).toEqual([clientWidth, clientHeight]);
});

test("a narrow column has each fact and each name on a line of its own", () => {
  const { Actor, Director } = CreditRole;
  const names = ["Ada", "Ben", "Cleo", "Dan", "Eve", "Finn"];
  const film = set(new TMovie(null, "1", "Salt"), {
    releaseYear: "2024",
    duration: 5700,
    longDescription: "A very long story. ".repeat(40),
    credits: [
      ...names.map((name) => new TCredit(null, name, name, "", Actor)),
      new TCredit(null, "Max", "Max", "", Director),
    ],
  });
  const facts = stage.addComponent(new TitledItemMetadataView(), { width: 150 });
  const cast = stage.addComponent(new CastCrewView(false), { width: 150, maxCreditsPerGroup: 0 });
  const synopsis = stage.addComponent(new SynopsisView(), { width: 150 });
  for (const view of [facts, cast, synopsis]) showItem(view, film);
  validate();
  const lines = ({ element }: DataComponent) => element.innerText.split("\n").filter((line) => line.trim());
  expect(lines(facts).sort()).toEqual(["2024", "95 min", "Movie Details", "Released", "Runtime"]);
  expect(lines(cast)).toEqual(["Cast & Crew", "Cast", ...names, "Director", "Max"]);
  const { height } = synopsis;
  synopsis.truncate(2);
  validate();
  expect(synopsis.height).toBeLessThan(height / 4);
});

test("a film's page has no line or field for parts that the film lacks", () => {
  const page = stage.addComponent(new ItemDetailView(), { width: 360 });
  const shown = (item: TItem) => {
    page.data = item;
    page.prepare(); // as in an idle moment after the page was shown
    validate();
    page.restoreState({ data: { scrollY: 0 } });
    validate();
    const parts = [...page.element.querySelectorAll<HTMLElement>(".view, select, h2")];
    const seen = parts.filter((part) => part.checkVisibility({ visibilityProperty: true }));
    return {
      lines: seen.filter(({ offsetHeight, offsetWidth }) => offsetHeight === 1 && offsetWidth === 360).length,
      selects: seen.filter(({ tagName }) => tagName === "SELECT").length,
    };
  };
  const credits = [new TCredit(null, "Ada", "Ada", "", CreditRole.Actor)];
  const film = (id: string) => set(new TMovie(null, id, "Salt", profile.session), { hasDetail: true });
  expect(shown(film("1"))).toEqual({ lines: 0, selects: 0 });
  expect(shown(set(film("2"), { credits }))).toEqual({ lines: 1, selects: 0 });
  expect(shown(film("3"))).toEqual({ lines: 0, selects: 0 });
  const childItems = new SelectableList<TItem>();
  const show = set(new TShow(null, "4", "Harbour Row", profile.session), { credits, childItems });
  expect(shown(show)).toMatchObject({ lines: 1 });
});

test("parts that come later don't move those that a page shows already", () => {
  const page = stage.addComponent(new ItemDetailView(), { width: 360 });
  const places = (item: TItem) => {
    page.data = item;
    page.restoreState({ data: { scrollY: 0 } });
    validate();
    const texts = [...page.element.querySelectorAll<HTMLElement>(".view-text")];
    const seen = texts.filter((text) => text.innerText.trim() && text.checkVisibility());
    return new Map(seen.map((text) => [text, text.getBoundingClientRect().y]));
  };
  const known = {
    genres: ["Adventure", "Family"],
    releaseYear: "2023",
    credits: [new TCredit(null, "Ada", "Ada", "", CreditRole.Actor)],
  };
  const film = set(new TMovie(null, "1", "The Cartographer", profile.session), known);
  const show = set(new TShow(null, "2", "Harbour Row", profile.session), known);
  const season = new TSeason(null, "3", "Season 1", profile.session);
  const seasons = new SelectableList<TItem>();
  seasons.add(season);
  const coming: [TItem, Partial<TItem>][] = [
    [film, { longDescription: "She draws what isn't there.", duration: 7440 }],
    [show, { longDescription: "Nobody leaves." }],
    [show, { childItems: seasons }],
  ];
  for (const [item, news] of coming) {
    const before = places(item);
    const after = places(set(item, news));
    expect(after.size).toBeGreaterThan(before.size);
    expect(after).toEqual(new Map([...after, ...before]));
  }
});

test("a reused page has no stars until it shows those of its new item", () => {
  const page = stage.addComponent(new ItemDetailView(), { width: 360 });
  const film = (id: string, averageUserRating: number) =>
    set(new TMovie(null, id, "Salt", profile.session), { averageUserRating });
  const ratings = () => {
    validate();
    const stars = [...page.element.querySelectorAll("[role=slider]")];
    return stars.filter((view) => view.checkVisibility()).map((view) => view.getAttribute("aria-valuenow"));
  };
  const finish = () => page.restoreState({ data: { scrollY: 0 } });
  page.data = film("1", 8);
  finish();
  expect(ratings()).toEqual(["8"]);
  const next = film("2", 4);
  page.data = next;
  page.data = next; // its detail has come at once
  expect(ratings()).toEqual([]);
  finish();
  expect(ratings()).toEqual(["4"]);
});

test("stars without an item don't fail when the profile changes", () => {
  const stars = stage.addComponent(new RatingAndBookmarkView());
  showItem(stars, new TMovie(null, "1", "Salt", profile.session));
  showItem(stars, TItem.NULL);
  expect(() => profile.refresh()).not.toThrow();
});

test("a season's page keeps room for the episodes that are on their way", () => {
  const page = stage.addComponent(new ItemDetailView(), { width: 360 });
  const season = new TSeason(null, "1", "Season 1", profile.session);
  const height = () => {
    page.data = season;
    page.restoreState({ data: { scrollY: 0 } });
    validate();
    return page.height;
  };
  const before = height();
  expect(before).toBeGreaterThan(Lib.display.height);
  season.childItems = new SelectableList<TItem>();
  expect(height()).toBeLessThan(before);
});
