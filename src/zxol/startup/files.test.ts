import type { ResponderSignal } from "app/mvc/ResponderSignal";
import { NavigationModel } from "store/api/app/NavigationModel";
import type { TLink } from "store/api/item/TLink";
import { beforeEach, expect, test, vi } from "vitest";
import { IViewContainer } from "zmvc/api/IViewContainer";
import { Context } from "zmvc/impl/Context";
import { Lib } from "zui/Lib";
import { LoadNavigation } from "zxol/navigation/LoadNavigation";
import { LoadNavigationCommand } from "zxol/navigation/LoadNavigationCommand";
import { LoadLanguageMap } from "zxol/startup/LoadLanguageMap";
import { LoadLanguageMapCommand } from "zxol/startup/LoadLanguageMapCommand";
import { LanguageMap } from "zxol/util/LanguageMap";
import { Resource } from "zxol/util/Resource";

let context: Context;

beforeEach(() => {
  context = new Context({} as IViewContainer);
});

const address = (file: unknown) => `data:application/json,${encodeURIComponent(JSON.stringify(file))}`;

/** What the request is answered with, or its failure. */
function ask<A extends readonly unknown[]>(request: ResponderSignal<A>, ...values: A): Promise<unknown> {
  const { completed, failed } = request.dispatch(...values);
  return new Promise((resolve) => {
    const frames = setInterval(() => Lib.frameEntered.dispatch());
    for (const end of [completed, failed])
      end.add((outcome: unknown) => {
        clearInterval(frames);
        resolve(outcome);
      });
  });
}

test("menus are read once", async () => {
  const model = context.injector.instantiate(NavigationModel);
  context.injector.mapValue(NavigationModel, model);
  const request = context.commandMap.mapSignalClass(LoadNavigation, LoadNavigationCommand);
  const file = { browse: [{ title: "MOST POPULAR", path: "/most" }, null, { items: [{ id: "a" }] }] };
  const path = vi.spyOn(Resource, "resolvePath").mockReturnValue(address(file));
  let changes = 0;
  model.changed.add(() => changes++);
  for (let i = 0; i < 2; i++) expect(await ask(request)).toBe(model);
  expect([path.mock.calls, changes]).toEqual([[["nav.json"]], 1]);

  const shown = ({ id, title, path, childItems }: TLink) => [id, title, path, childItems?.length];
  expect([...model.browse!].map(shown)).toEqual([
    ["most popular", "MOST POPULAR", "/most", undefined],
    ["", "", "", 1],
  ]);
  expect([model.account, model.footer]).toEqual([null, null]);
});

test("languages have names, whatever the letter case of their codes", async () => {
  const request = context.commandMap.mapSignalClass(LoadLanguageMap, LoadLanguageMapCommand);
  await ask(request, address({ languages: [{ code: "en", value: "English" }] }));
  expect([LanguageMap.get("EN"), LanguageMap.get("xx")]).toEqual(["english", ""]);
  for (const file of [{}, { languages: [{ code: "fr" }] }])
    expect(await ask(request, address(file))).toMatchObject({ code: "SERVER ERROR" });
});

test("an environment may have files of its own", () => {
  vi.restoreAllMocks();
  expect(Resource.resolvePath("nav.json")).toBe("nav_mobile.json");
  Resource.env = "demo";
  expect(Resource.resolvePath("pages.json")).toBe("pages_demo_mobile.json");
  Resource.env = "";
});
