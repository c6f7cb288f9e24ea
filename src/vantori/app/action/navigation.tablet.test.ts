import { Context } from "keltra/zxol/Context";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { History } from "store/api/app/history/History";
import { NavigationAction } from "store/api/app/NavigationAction";
import { Commerce, CommerceModel, CommerceType } from "store/commerce/Commerce";
import { ApplicationView } from "vantori/app/ApplicationView";
import { expect, test } from "vitest";
import { DataComponent } from "zui/core/DataComponent";
import "zui/display/DisplayRoot";

test.each([
  [NavigationAction.Back, "/movie/1"],
  [NavigationAction.Close, "/movies"],
])("%s ends a checkout first, and then leads from an overlay to %s", (action, place) => {
  const context = new Context(new ApplicationView());
  context.start();
  const { injector } = context;
  const history = injector.getInstance(History);
  const commerce = injector.getInstance(CommerceModel);
  history.push("/movies", "", { screen: "movies" });
  for (const path of ["/movie/1", "/movie/2"]) history.push(path, "", { overlay: path });
  commerce.push(new Commerce(CommerceType.Purchase, DataComponent));

  const places = [1, 2].map(() => {
    injector.getInstance(TriggerAction).dispatch(action);
    return [commerce.active, String(history.entry)];
  });
  expect(places).toEqual([
    [null, "/movie/2"],
    [null, place],
  ]);
});
