import { Query } from "odata/Query";
import { expect, test } from "vitest";
import { Injector } from "zinject/Injector";
import { DeliveryService, ODataService } from "zxol/common/ODataService";
import { Config } from "zxol/config/Config";

test("every request tells the version that the app has by then", () => {
  const injector = new Injector();
  injector.mapSingleton(Config);
  const config = injector.getInstance(Config);
  const service = injector.instantiate(ODataService);
  Object.assign(config, { dataServiceUrl: "/data", cdnDataServiceUrl: "/cdn" });
  config.appVersion = "1.2";
  expect(service.createLoader(Query.on("A").top(1)).url).toBe("/data/A?$top=1&$format=json&v=1.2");
  expect(service.createTextLoader(Query.on("A").value()).url).toBe("/data/A/$value?v=1.2");

  const fresh = new DeliveryService(true);
  injector.injectInto(fresh);
  expect(fresh.createLoader(Query.on("A").top(1)).url).toMatch(
    /cdn\/A\?\$top=1&t=\d{13}&\$format=json&v=1.2$/,
  );
  expect(fresh.createTextLoader(Query.on("A").value()).url).toMatch(/A\/\$value\?t=\d{13}&v=1.2$/);
});
