import { AlertModel } from "app/alert/AlertModel";
import { Context } from "keltra/zxol/Context";
import { AccountModel } from "store/api/account/AccountModel";
import { TProfile } from "store/api/account/profile/TProfile";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { History } from "store/api/app/history/History";
import { CommerceAction } from "store/api/commerce/CommerceAction";
import { TReceipt } from "store/api/commerce/TReceipt";
import { ItemAction } from "store/api/item/ItemAction";
import { TOffer } from "store/api/item/offer/TOffer";
import { TMovie } from "store/api/item/TMovie";
import { CommerceModel } from "store/commerce/Commerce";
import { ApplicationView } from "vantori/app/ApplicationView";
import { beforeEach, expect, test } from "vitest";
import type { EnumValue } from "zcore/Enum";
import { set } from "zcore/set";
import type { Class } from "zcore/Type";
import "zui/display/DisplayRoot";

let context: Context;
const get = <T>(type: Class<T>) => context.injector.getInstance(type);
const trigger = (action: EnumValue) => get(TriggerAction).dispatch(action);

beforeEach(() => {
  context = new Context(new ApplicationView());
  context.start();
  get(History).push("/");
  get(AccountModel).activeProfile = new TProfile(null, "ada");
});

const film = (id: string) => new TMovie(null, id, `Film ${id}`);
const sell = (item: TMovie) => trigger(ItemAction.ShowPurchaseOffers(item, new TOffer(null, "hd")));

test("two quick taps on an offer open one checkout, above the page", () => {
  const item = film("1");
  sell(item);
  sell(item);
  expect([get(CommerceModel).stack.size, String(get(History).entry)]).toEqual([1, "/"]);
  sell(film("2"));
  expect(get(CommerceModel).stack.size).toBe(1);
});

test("a signed-out user goes to the checkout's page, which asks them to sign in", () => {
  get(AccountModel).activeProfile = null;
  sell(film("1"));
  expect([get(CommerceModel).active, String(get(History).entry)]).toEqual([
    null,
    "/movie/1/checkout?offerId=hd",
  ]);
});

test.each([
  ["closes its own checkout", "1", false],
  ["leaves another film's checkout open", "2", true],
])("a receipt raises an alert and %s", (_, id, staysOpen) => {
  const item = film("1");
  sell(item);
  const receipt = set(new TReceipt(), {
    entity: id === "1" ? item : film(id),
    offer: new TOffer(null, "hd"),
  });
  trigger(CommerceAction.ShowSuccessfulPurchase(receipt));
  const { title, body } = get(AlertModel).active!;
  expect([title, body]).toEqual(["Purchase Successful", `Film ${id} is ready to watch.`]);
  expect(get(CommerceModel).active !== null).toBe(staysOpen);
});
