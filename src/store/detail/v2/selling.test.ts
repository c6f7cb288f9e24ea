import { RaiseAlert } from "app/alert/RaiseAlert";
import { ServiceError } from "app/mvc/ServiceError";
import { AccountModel } from "store/api/account/AccountModel";
import { Login } from "store/api/account/AccountRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { TEntitlement } from "store/api/account/TEntitlement";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { PurchaseOffer } from "store/api/commerce/CommerceRequests";
import { ItemAction } from "store/api/item/ItemAction";
import { LoadItemDetail } from "store/api/item/ItemRequests";
import { OfferAvailability, TOffer } from "store/api/item/offer/TOffer";
import { OfferDelivery, OfferFormat, OfferOwnership } from "store/api/item/offer/TOfferRights";
import { TClassification } from "store/api/item/TClassification";
import { TEpisode } from "store/api/item/TEpisode";
import { TMovie } from "store/api/item/TMovie";
import { TShow } from "store/api/item/TShow";
import { usePictures } from "store/api/util/usePictures";
import { ItemDetailContentViewDefault } from "store/detail/v2/common/ItemDetailContentViewDefault";
import { RelatedItemsDetailContentViewDefault } from "store/detail/v2/common/RelatedItemsDetailContentViewDefault";
import { sellingDetail } from "store/detail/v2/registrations";
import { ItemDetailScreenViewMobile } from "store/detail/v2/screen/ItemDetailScreenViewMobile";
import { PortraitItemImageView } from "store/detail/v2/view/mobile/PortraitItemImageView";
import { ItemOffersView } from "store/detail/v2/view/ItemOffersView";
import { frames, TestCatalogue } from "store/view/container/TestCatalogue";
import { afterEach, beforeEach, expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";
import type { Constructor } from "zcore/Type";
import { SelectableList } from "zdata/SelectableList";

const { Buy, Rent } = OfferOwnership;
const { SD, HD } = OfferFormat;
const { Stream, Download } = OfferDelivery;

let catalogue: TestCatalogue;
let film: TMovie;
const get = <T extends object>(type: Constructor<T>) => catalogue.injector.getInstance(type);

beforeEach(() => {
  catalogue = new TestCatalogue(
    { singletons: [LoadItemDetail, Login, PurchaseOffer, RaiseAlert, TriggerAction] },
    sellingDetail,
  );
  onTestFinished(usePictures(({ id }) => `/never/${id}`, "/never/"));
  film = new TMovie(null, "1", "Salt & Tide", catalogue.session.session);
});
afterEach(() => {
  catalogue.close();
});

function offer(ownership: OfferOwnership, price: number, format: OfferFormat = SD): TOffer {
  const displayPrice = `$${price}`;
  const id = `${ownership.name} ${displayPrice}`;
  return set(new TOffer(null, id), { ownership, price, displayPrice, format, delivery: [Stream] });
}

const buttons = () => [...catalogue.page.element.querySelectorAll<HTMLElement>("[role=button]")];

test.each([
  { offers: [offer(Buy, 9)], says: ["Buy $9"] },
  { offers: [offer(Buy, 9), offer(Buy, 12, HD), offer(Rent, 4, HD)], says: ["Buy from $9", "Rent HD $4"] },
  { offers: [offer(Buy, 9), set(offer(Rent, 4, HD), { entitled: true })], says: ["Watch HD"] },
  { offers: [], says: [] },
])("offers are buttons that say $says", async ({ offers, says }) => {
  const view = catalogue.page.addComponent(new ItemOffersView(), { width: 320, data: set(film, { offers }) });
  await frames();
  expect(buttons().map(({ textContent }) => textContent)).toEqual(says);
  expect([view.visible, view.height]).toEqual([says.length > 0, says.length > 0 ? 36 : 0]);
});

test("a coming offer has a button that can't be pressed", async () => {
  const offers = [
    set(offer(Buy, 9), { availability: OfferAvailability.ComingSoon, ownership: OfferOwnership.None }),
  ];
  catalogue.page.addComponent(new ItemOffersView(), { width: 320, data: set(film, { offers }) });
  await frames();
  expect(buttons().map(({ ariaDisabled }) => ariaDisabled)).toEqual(["true"]);
});

test("a chosen offer asks for a sign-in, and goes on after it", async () => {
  const [cheap, dear] = [offer(Rent, 4), offer(Buy, 9)];
  const asked: unknown[] = [];
  get(TriggerAction).add(({ type }) => asked.push(type));
  const view = catalogue.page.addComponent(new ItemOffersView(), {
    width: 320,
    data: set(film, { offers: [cheap, dear] }),
  });
  await frames();
  const choose = (index: number) => buttons()[index]!.click();
  const login = get(Login);
  choose(1);
  login.cancel();
  choose(0);
  catalogue.page.removeComponent(view); // the page is made anew
  get(AccountModel).activeProfile = set(new TProfile(null, "ada"), { canPurchase: true });
  for (const answer of login.answers) answer.complete(null);
  await frames();
  expect(asked).toEqual([ItemAction.ShowPurchaseOffers(film, dear)]);
});

test("a free offer needs no checkout, and plays; a failure is told once", async () => {
  get(AccountModel).activeProfile = set(new TProfile(null, "ada"), { canPurchase: true });
  const free = offer(Rent, 0);
  const asked: unknown[] = [];
  get(TriggerAction).add(({ type }) => asked.push(type));
  get(RaiseAlert).add(({ body }) => asked.push(body));
  const view = catalogue.page.addComponent(new ItemOffersView());
  const purchase = get(PurchaseOffer);
  view.offerSelected!(film, free);
  for (const code of ["500", ServiceError.IGNORE]) {
    for (const answer of purchase.answers) answer.fail(new ServiceError(code, "Down"));
    view.offerSelected!(film, free);
  }
  for (const answer of purchase.answers) answer.complete({ entity: film, offer: free } as never);
  await frames();
  expect(asked).toEqual([
    "We're unable to serve 'Salt &amp; Tide' video at this time.\n\nPlease try again later.",
    ItemAction.Watch(film, free),
  ]);
});

test("a store that sells has offers, release years and small pictures on its pages", async () => {
  const classification = new TClassification(null, "PG", "PG");
  const pages = catalogue.page;
  const single = pages.addComponent(new ItemDetailContentViewDefault(), { width: 360 });
  single.data = set(film, { offers: [offer(Buy, 9)], classification, longDescription: "A story." });
  const series = pages.addComponent(new RelatedItemsDetailContentViewDefault(), { width: 360 });
  series.data = set(new TShow(null, "2", "Harbour Row"), {
    classification,
    releaseYear: "2011",
    childItems: new SelectableList(),
  });
  for (const page of [single, series]) page.finish();
  await frames();
  expect(single.element.innerText).toContain("Buy $9");
  expect(series.element.innerText).toMatch(/Released\s*2011/);
  const hasPicture = () =>
    [...single.components].some((part) => part instanceof PortraitItemImageView && part.visible);
  expect(hasPicture()).toBe(true);
  single.data = new TEpisode(null, "3", "A Small Fire");
  single.finish();
  expect(hasPicture()).toBe(false);
});

test("a page ends with recommended items, which come back without another load", async () => {
  const screen = { state: {} };
  const show = async () => {
    const view = catalogue.page.addComponent(new ItemDetailScreenViewMobile(), {
      width: 360,
      screen,
    } as never);
    view.data = film;
    await frames();
    return view;
  };
  const first = await show();
  expect(first.element.innerText).toContain("More Like This");
  expect(catalogue.asked).toHaveLength(1);
  await catalogue.answer();
  catalogue.page.removeComponent(first);
  await show();
  expect(catalogue.asked).toHaveLength(1);
});

test("an item that the user owns only as a download is downloaded", async () => {
  const held = set(new TEntitlement(), { ownership: Buy, format: SD, delivery: [Download] });
  catalogue.session.getItemEntitlements = () => [held];
  const asked: unknown[] = [];
  get(TriggerAction).add(({ type }) => asked.push(type));
  catalogue.page.addComponent(new ItemOffersView(), { width: 320, data: film });
  await frames();
  buttons()[0]!.click();
  expect(asked).toEqual([ItemAction.Download(film, held)]);
});
