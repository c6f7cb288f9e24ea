import { StaticPaths } from "store/api/page/StaticPaths";
import { CompanionApp } from "store/app/action/CompanionApp";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";

test("the other app gets only links that begin with its address", () => {
  const injector = new Injector();
  injector.mapValue(StaticPaths, set(new StaticPaths(), { companionAppBasePath: "tv://play" }));
  const app = injector.instantiate(CompanionApp);
  const links = ["tv://play/movie/1", "data:text/html,//tv://play", "https://a.example/?from=tv://play"];
  expect(links.filter((link) => app.owns(link))).toEqual(["tv://play/movie/1"]);
});
