/* oxlint-disable no-template-curly-in-string -- that is how the file names its values */
import { replaceTokens } from "app/config/replaceTokens";
import { expect, test } from "vitest";

test("settings refer to each other, in any order", () => {
  const settings = {
    url: "${base}/data?v=${version}&d=${debug}",
    base: "https://${domain}/${domain}",
    domain: "x.example",
    version: 5,
    debug: null,
    missing: "${nothing}",
    list: ["${domain}"],
    first: "1 ${second}",
    second: "2 ${first}",
    both: "${first}${own}",
    own: "${own}",
  };
  const { missing, list, first, second, both, own } = settings;
  replaceTokens(settings);
  expect(settings).toEqual({
    url: "https://x.example/x.example/data?v=5&d=null",
    base: "https://x.example/x.example",
    domain: "x.example",
    version: 5,
    debug: null,
    ...{ missing, list, first, second, both, own },
  });
});

test("a circle through a record ends", () => {
  const settings = { text: "${record}", record: { field: "${record}" } };
  replaceTokens(settings);
  expect(settings.text).toMatch(/^{"field":/);
});
