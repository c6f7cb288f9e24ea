import { expect, test } from "vitest";
import { QueryBuilder as DfpBuilder } from "zui/player/plugin/dfp/QueryBuilder";
import { QueryBuilder as FreewheelBuilder } from "zui/player/plugin/freewheel/QueryBuilder";

test.each([
  [
    "//ads/x?iu=a/b&correlator=[correlator]&output=%5BOUTPUT%5D&ppos=[ppos]&SCOR=[SCOR]&to=c?d",
    "//ads/x?iu=a%2Fb&correlator=12&output=xml_vast3&ppos=&SCOR=&to=c%3Fd",
  ],
  ["//ads/x", "//ads/x"],
  [null, null],
])("fills in the tag %s", (tag, address) => {
  const builder = new DfpBuilder(tag, "vast3");
  builder.params.values.set("correlator", "12").set("scor", "34");
  expect(builder.format()).toBe(address);
});

test.each([
  [
    "//ads?resp=[resp]&pvrn=[pvrn];own=[own]&ltlg=1;slid=a&w=[w];slid=b",
    "//ads?resp=vmap1&pvrn=12;own=%26&ltlg=1;slid=a&w=640;slid=b",
  ],
  ["//ads?nw=1;;slid=a", "//ads?nw=1;;slid=a"],
  ["//ads?;own=[own]", "//ads?;own=%26"],
  ["//ads?nw=1;", "//ads?nw=1"],
  ["//ads", "//ads"],
])("fills in the sections of %s", (tag, address) => {
  const builder = new FreewheelBuilder(tag);
  builder.params.values.set("pvrn", "12");
  builder.keyValues.values.set("own", "&");
  builder.slots[0]?.values.set("w", "640");
  expect(builder.format()).toBe(address);
});
