import { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import { StaticPaths } from "store/api/page/StaticPaths";
import { Currencies } from "store/api/util/Currencies";
import { Injector } from "zinject/Injector";
import { Configurator } from "zxol/startup/Configurator";
import { LoadFilters } from "store/api/category/CategoryRequests";
import { Filters } from "store/api/category/filter/Filters";
import { DeviceModel } from "store/api/device/DeviceModel";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import { expect, test } from "vitest";
import { Config } from "zxol/config/Config";
import { LoadZxolConfig } from "zxol/config/LoadZxolConfig";
import { LoadDeviceType } from "zxol/device/LoadDeviceType";
import { LoadSitemap } from "zxol/page/LoadSitemap";
import { openClient } from "./openClient";

test("the service's configuration holds as soon as it is loaded", async () => {
  const client = openClient();
  await client.ask(LoadZxolConfig);
  await client.ask(LoadZxolConfig); // after "Retry"
  expect((await client.requests()).map(({ options }) => options)).toEqual([
    { $top: "1", $format: "json", v: "0.5.15" },
    { $top: "1", $format: "json", v: "0.5.15.7" },
  ]);
  expect(client.get(DeviceModel).rules).toMatchObject({
    maxRegisteredDevices: 5,
    maxRegistrationsPerPeriod: 4,
    maxDeregistrationsPerPeriod: 2,
    registrationPeriodInDays: 30,
    deregistrationPeriodInDays: 30,
  });
  expect(client.get(PlaybackModel)).toMatchObject({ heartbeatFrequency: 60, markWatchedFromEnd: 90 });
});

test("a service without a configuration changes nothing", async () => {
  const client = openClient();
  await client.set({ resource: "Configurations", answer: "empty" });
  expect(await client.ask(LoadZxolConfig)).toEqual({});
  expect(client.get(Config).appVersion).toBe("0.5.15");
  expect(client.get(DeviceModel).rules.maxRegisteredDevices).toBe(-1);
});

test("the service is asked once for the type of this device", async () => {
  const client = openClient();
  for (const fault of [{ answer: "empty" }, { status: 200, code: "1" }] as const) {
    await client.set({ resource: "DetectDevice/$value", ...fault, times: 1 });
    await expect(client.ask(LoadDeviceType)).rejects.toMatchObject({ message: "Failed to detect device" });
  }
  expect(await client.ask(LoadDeviceType)).toBe("mobile");
  const [request] = await client.requests();
  expect(request).toMatchObject({ path: "DetectDevice/$value", options: { v: "0.5.15" } });

  const again = client.restart();
  expect(await again.ask(LoadDeviceType)).toBe("mobile");
  expect(await again.log()).toEqual([]);
});

test("pages, ratings and filters are known from the start", async () => {
  const client = openClient();
  const sitemap = await client.ask(LoadSitemap);
  expect(sitemap.home?.id).toBe("home");
  expect(sitemap.pageWithPath("/tv-genres/drama")?.id).toBe("tv-genre");
  await client.set({ resource: "SiteMap", answer: "broken" });
  await expect(client.ask(LoadSitemap)).rejects.toMatchObject({ code: "SERVER ERROR" });
  await client.set({ resource: "SiteMap", answer: "empty" });
  await expect(client.ask(LoadSitemap)).rejects.toMatchObject({ code: "PROCESSING" });
  expect(sitemap.exists("home")).toBe(true);

  client.get(Config).ratingSystem = "SA BFCC";
  await client.set({ resource: "Items", answer: "empty", times: 1 });
  await expect(client.ask(LoadFilters)).rejects.toMatchObject({ code: "PROCESSING" });
  await client.ask(LoadFilters);
  const { groups } = client.get(Filters, "Master");
  expect(groups.map(({ title, filters }) => [title, ...filters.map((filter) => filter.title)])).toEqual([
    ["Sort By", "None", "Alphabetical", "Release Year", "Date Added"],
    ["Rating", "U", "PG", "12", "15", "18"],
    ["Offers", "SD", "HD"],
  ]);
});

test("settings reach the models that need them, and missing ones change nothing", () => {
  const client = openClient();
  const [cards, paths] = [client.get(SupportedCreditCards), client.get(StaticPaths)];
  const configurator = client.get(Injector).instantiate(Configurator);
  expect([cards.visa, cards.americanExpress, paths.companionAppBasePath]).toEqual([true, false, null]);

  const settings = { enableVisa: false, companionAppScheme: "tv", companionAppHost: "play", currency: "GBP" };
  Object.assign(client.get(Config), settings);
  configurator.configure();
  expect([cards.visa, cards.mastercard, paths.companionAppBasePath]).toEqual([false, true, "tv://play"]);
  expect(Currencies.formatPrice(1)).toBe("£1.00");
});
