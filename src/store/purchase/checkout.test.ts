import type { ItemSession } from "store/api/account/profile/ItemSession";
import { CreditCardType } from "store/api/commerce/TCreditCard";
import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { TReceipt } from "store/api/commerce/TReceipt";
import { TWallet } from "store/api/commerce/TWallet";
import { ItemAction } from "store/api/item/ItemAction";
import { Items } from "store/api/item/Items";
import { TExclusionRule } from "store/api/item/offer/TExclusionRule";
import { TOffer } from "store/api/item/offer/TOffer";
import { OfferFormat, OfferOwnership, TOfferRights } from "store/api/item/offer/TOfferRights";
import { TEpisode } from "store/api/item/TEpisode";
import { TMovie } from "store/api/item/TMovie";
import { TSeason } from "store/api/item/TSeason";
import { Currencies } from "store/api/util/Currencies";
import { usePictures } from "store/api/util/usePictures";
import { Checkout, offersOf } from "store/purchase/Checkout";
import { PurchaseView } from "store/purchase/common/PurchaseView";
import { cardLogo } from "store/purchase/form/cardLogo";
import { watchPurchased } from "store/purchase/purchased";
import { RadioAssetButton } from "store/purchase/RadioAssetButton";
import { PurchaseOffersScreenView } from "store/purchase/screen/PurchaseOffersScreenView";
import { OfferExclusionsView } from "store/purchase/view/OfferExclusionsView";
import { PaymentOptionsView } from "store/purchase/view/PaymentOptionsView";
import { PaymentPricingView } from "store/purchase/view/PaymentPricingView";
import { FormTheme } from "store/view/input/FormTheme";
import { afterEach, beforeEach, expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";
import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import type { ButtonInputSkin } from "zui/input/ButtonInputSkin";
import { Lib } from "zui/Lib";

let stage: DataContainer;
beforeEach(() => {
  onTestFinished(usePictures());
  stage = Lib.display.addChild(set(new DataContainer(), { width: 360, height: 640 }));
});
afterEach(() => {
  Lib.display.removeChild(stage);
});

const { Free, Rent, Buy } = OfferOwnership;
const offer = (id: string, ownership: OfferOwnership, price: number, format: OfferFormat = OfferFormat.SD) =>
  set(new TOffer(null, id), { ownership, price, format, displayPrice: `$${price}` });

function filmWith(...unentitledOffers: TOffer[]): TMovie {
  const session = { unentitledOffers, entitledOfferRights: [] } as unknown as ItemSession;
  return new TMovie(null, "1", "Salt", session);
}

const film = () =>
  filmWith(
    offer("buy", Buy, 14.99, OfferFormat.HD),
    offer("dear", Rent, 6.99, OfferFormat.HD720),
    offer("hd", Rent, 4.99, OfferFormat.HD1080),
    offer("sd", Rent, 3.99),
    offer("free", Free, 0),
  );

/** The view's text without its icons. */
function read(view: DataComponent): string {
  Node.validator.validate();
  return view.element.innerText
    .replace(/[\uf100-\uf1ff]/g, "")
    .replace(/\s*\n\s*/g, "\n")
    .trim();
}

const rows = (view: DataComponent) =>
  [...view.element.querySelectorAll("[role=radio]")].map(
    ({ textContent, ariaChecked }) => `${textContent}${ariaChecked === "true" ? " *" : ""}`,
  );

test.each([
  ["hd", "hd"],
  ["dear", "null-offer"], // not listed: another offer is cheaper and as good
  [undefined, "free"],
])("a checkout for the offer %s begins with the offer %s", (asked, chosen) => {
  expect(new Checkout(film(), asked).offer.id).toBe(chosen);
});

test("of offers at the same price, a checkout begins with the best", () => {
  const film = filmWith(offer("sd", Buy, 4.99), offer("hd", Buy, 4.99, OfferFormat.HD));
  expect(new Checkout(film).offer.id).toBe("hd");
});

test("the marked offer is the one that is charged", () => {
  const checkout = new Checkout(film(), "hd");
  const view = stage.addComponent(new PurchaseView(), { width: 360, data: checkout });
  expect(read(view)).toContain("Total Amount: $4.99");
  expect(rows(view)).toEqual(["Free SD$0", "Rent SD$3.99", "Rent HD$4.99 *", "Buy HD$14.99"]);

  view.element.querySelectorAll<HTMLElement>("[role=radio]")[3]!.click();
  expect(read(view)).toContain("Total Amount: $14.99");
  expect([checkout.offer.id, rows(view)[3]]).toEqual(["buy", "Buy HD$14.99 *"]);
});

test("a user who comes back to a checkout sees the offer's new price, or that it is gone", () => {
  const entity = filmWith();
  const checkout = new Checkout(entity);
  const view = stage.addComponent(new PurchaseView(), { width: 360 });
  const returnTo = (...unentitledOffers: TOffer[]) => {
    Object.assign(entity.session!, { unentitledOffers });
    view.data = null;
    view.data = checkout;
    return read(view);
  };
  expect(returnTo(offer("hd", Rent, 4.99))).toContain("Total Amount: $4.99");
  expect(returnTo(offer("sd", Rent, 3.99), offer("hd", Rent, 5.99, OfferFormat.HD))).toContain(
    "Total Amount: $5.99",
  );
  expect(returnTo()).toContain("Not currently available");
});

test("offers that are over, or have no price, are not for sale, but free ones are for the taking", () => {
  const over = set(offer("over", Rent, 1.99), { endDate: new Date(0) });
  const free = set(offer("free", Buy, 0, OfferFormat.HD), { entitled: true });
  const film = filmWith(free, over, offer("unpriced", Rent, 0), offer("sd", Rent, 3.99));
  expect(offersOf(film).map(({ id }) => id)).toEqual(["sd", "free"]);
});

test("an item that nobody can buy has no price, and can't be paid", () => {
  const view = stage.addComponent(new PurchaseView(), { width: 360, data: new Checkout(filmWith()) });
  expect(read(view)).toBe("Salt\nNot currently available.\nPurchase\nCancel");
  expect(view.element.querySelector("[role=button][aria-disabled=true]")?.textContent).toBe("Purchase");
});

test("the terms of an offer open on demand, and show markup as text", () => {
  const rule = set(new TExclusionRule(), { description: "No <b>trains</b> & boats" });
  const terms = stage.addComponent(new OfferExclusionsView(), { width: 360 });
  terms.data = set(offer("1", Rent, 4), { rentalPeriod: 2880, maxPlays: 1, exclusionRules: [rule] });
  expect(read(terms)).toBe("2 days to start watching.\nRestrictions Apply");
  const { height } = terms;

  terms.element.querySelector<HTMLElement>("[role=button]")!.click();
  expect(read(terms).split("\n")).toEqual([
    "2 days to start watching.",
    "Less",
    "Can be streamed once only.",
    "The content provider has the following exclusions:",
    "- No <b>trains</b> & boats",
  ]);
  expect(terms.height).toBeGreaterThan(height + 60);

  terms.data = offer("2", Free, 0);
  expect(read(terms)).toBe("Free to stream right now.");
  expect(terms.height).toBeLessThan(height);
});

const card = new TPaymentMethod(null, "card");
const wallet = (credit: number) => set(new TWallet(null, "wallet"), { credit });
const SHORT =
  "You have insufficient funds to purchase this content. Please choose an alternate payment method or ";

test.each([
  { methods: [], text: "Total Amount: $9.99" },
  { methods: [card], text: "Total Amount: $9.99" },
  { methods: [wallet(10)], text: "Remaining Balance: $0.01\nTotal Amount: $9.99" },
  { methods: [wallet(9.99)], text: "Remaining Balance: $0.00\nTotal Amount: $9.99" },
  {
    methods: [wallet(10)],
    currency: "GBP",
    text: "Your wallet can't pay in this currency. Please choose an alternate payment method.\nTotal Amount: $9.99",
  },
  { methods: [card, wallet(2.5)], text: "Current Wallet Balance: $2.50" },
  {
    methods: [wallet(9.98)],
    isPrimaryProfile: true,
    text: `${SHORT}add additional funds to your wallet.\nTotal Amount: $9.99`,
  },
  {
    methods: [wallet(0)],
    hasNoSharedCreditCards: true,
    text: `${SHORT}ask the account holder to either attach a credit card to their account, or to add additional funds to your wallet.\nTotal Amount: $9.99`,
  },
])("shows the total and the wallet's balance: $text", ({ methods, text, currency = "", ...flags }) => {
  Currencies.defaultCode = "AUD";
  onTestFinished(() => void (Currencies.defaultCode = ""));
  const checkout = new Checkout(filmWith(set(offer("1", Buy, 9.99), { currency })));
  checkout.purchasePayments = methods.map((paymentMethod) => ({ paymentMethod, amount: 0 }));
  const view = stage.addComponent(new PaymentPricingView(), { width: 360, ...flags, data: checkout });
  expect(read(view)).toBe(text);
});

test.each([
  [9.99, true],
  [9.98, false],
])("a wallet with %d can pay 9.99: %s", (credit, canPay) => {
  const data = new Checkout(filmWith(offer("1", Buy, 9.99)));
  const view = stage.addComponent(new PaymentOptionsView(), { width: 360, data });
  const means = { isPrimaryProfile: true, activeProfile: null, paymentMethods: [], defaultMethod: null };
  view.setProfilePaymentMethods({ ...means, wallet: wallet(credit) });
  Node.validator.validate();
  const purchase = [...view.element.querySelectorAll("[role=button]")].find(
    ({ textContent }) => textContent === "Purchase",
  );
  expect(purchase?.ariaDisabled !== "true").toBe(canPay);
});

test("a card's logo leaves its name readable", () => {
  const type = CreditCardType.Visa;
  const radio = stage.addComponent(new RadioAssetButton(new FormTheme(), type), { label: "Visa" });
  Node.validator.validate();
  const { label, display } = radio.skin as ButtonInputSkin;
  expect(label.x).toBeGreaterThan(display.width + cardLogo(type).width);
});

test("a season that was bought plays its first episode", () => {
  const [season, episode] = [new TSeason(null, "s"), new TEpisode(null, "e")];
  Items.addItem(season, episode);
  expect(watchPurchased(season, null)).toEqual(ItemAction.Watch(episode, TOfferRights.NULL));
});

test("a receipt changes only its own checkout", () => {
  const entity = film();
  const checkout = new Checkout(entity, "hd");
  const receiptFor = (id: string) => set(new TReceipt(), { entity, offer: offer(id, Rent, 4) });
  const screen = stage.addComponent(new PurchaseOffersScreenView(), { data: checkout });
  expect(checkout.accept(receiptFor("sd"))).toBe(false);
  expect(checkout.accept(receiptFor("hd"))).toBe(true);
  screen.data = null;
  screen.data = checkout; // as a return to the screen does
  expect(read(screen)).toBe("Purchase Successful\nSalt is ready to watch.\nWatch Now");
});
