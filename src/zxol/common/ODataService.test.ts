import { Query } from "odata/Query";
import { expect, test } from "vitest";
import { ODataService } from "zxol/common/ODataService";

test("every request tells the version that the app has by then", () => {
  const config = { appVersion: "1" };
  const service = new ODataService("/data", config);
  config.appVersion = "1.2";
  expect(service.createLoader(Query.on("A").top(1)).url).toBe("/data/A?$top=1&$format=json&v=1.2");
  expect(service.createTextLoader(Query.on("A").value()).url).toBe("/data/A/$value?v=1.2");

  const fresh = new ODataService("/data", config, true, true);
  expect(fresh.createLoader(Query.on("A").top(1)).url).toMatch(/A\?\$top=1&t=\d{13}&\$format=json&v=1.2$/);
  expect(fresh.createTextLoader(Query.on("A").value()).url).toMatch(/A\/\$value\?t=\d{13}&v=1.2$/);
});
