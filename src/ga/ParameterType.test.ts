/*
 * Checks that keys and parameters translate into each other without loss, for chosen keys and then
 * for the whole enumeration, and that an address is explained in even columns.
 */
import { explainUrl, ParameterType, parameterToString, stringToParameter } from "ga/ParameterType";
import { expect, test } from "vitest";
import { inWords } from "zcore/Enum";

test.each([
  ["cd", "ScreenName"],
  ["cd5", "CustomDimension(5)"],
  ["cm", "CampaignMedium"],
  ["cm3", "CustomMetric(3)"],
  ["cc", "CampaignContent"],
  ["pr2pr", "ProductPrice(2)"],
  ["pr12id", "ProductId(12)"],
  ["pr1cd3", "ProductCustomDimension(1,3)"],
  ["pr4cc", "ProductCouponCode(4)"],
  ["il1nm", "ImpressionListName(1)"],
  ["il3pi7id", "ImpressionId(3,7)"],
  ["il2pi10cm4", "ImpressionCustomMetric(2,10,4)"],
  ["promoa", "PromotionAction"],
  ["promo3cr", "PromotionCreative(3)"],
])("the key %s stands for %s", (key, name) => {
  const parameter = stringToParameter(key)!;
  expect([inWords(parameter), parameterToString(parameter)]).toEqual([name, key]);
});

// "il1" is looked up as "il#" and "pr1zz" as "pr#zz", and neither is a complete key.
test.each(["xyz", "il1", "pr1zz", "promo3", ""])("the key '%s' stands for nothing", (key) => {
  expect(stringToParameter(key)).toBeNull();
});

test("no two parameters share a key", () => {
  const members = Object.values(ParameterType) as (
    ParameterType | ((...numbers: number[]) => ParameterType)
  )[];
  // Three numbers are enough for the longest keys; members that take fewer leave the rest unused.
  const all = members.map((member) => (typeof member === "function" ? member(1, 2, 3) : member));
  // If two members shared a key, the lookup would hold the later one, and the earlier would come
  // back under the wrong name.
  expect(all.map((parameter) => stringToParameter(parameterToString(parameter))?.name)).toEqual(
    all.map(({ name }) => name),
  );
});

test("an address is explained line by line", () => {
  const url = "https://collector.example/collect?v=1&t=event&x=2";
  expect(explainUrl(url).split("\n")).toEqual([
    url,
    "    ProtocolVersion  v = 1",
    "    Hit              t = event",
    "    null             x = 2",
  ]);
});
