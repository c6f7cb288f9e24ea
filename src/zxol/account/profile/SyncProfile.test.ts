import { TProfile } from "store/api/account/profile/TProfile";
import { TClassification } from "store/api/item/TClassification";
import { afterEach, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { SyncProfile } from "zxol/account/profile/SyncProfile";

const { cache } = TClassification;
beforeEach(() => {
  const ratings = ["r", "pg", "u"].map((id, i) => set(new TClassification(null, id), { level: 3 - i }));
  TClassification.cache = new Map(ratings.map((rating) => [rating.id, rating]));
});
afterEach(() => void (TClassification.cache = cache));

test.each([
  { ids: [], limit: undefined, guarded: undefined },
  { ids: ["pg", "u", "new"], limit: "pg", guarded: "u" },
  { ids: ["new"], limit: "u", guarded: "u" },
])("a profile with the ratings $ids may browse up to $limit, and needs its PIN from $guarded", (given) => {
  const { ids, limit, guarded } = given;
  const record = { Id: "pip", FilterRatingRestrictions: ids, GuardRatingRestrictions: ids };
  const profile = SyncProfile.read(record, new TProfile());
  expect([profile.maxClassification?.id, profile.minGuardedClassification?.id]).toEqual([limit, guarded]);
});
