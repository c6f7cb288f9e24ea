import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { AlertView } from "app/alert/AlertView";
import { LayerModel } from "app/layer/LayerModel";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import { Icon } from "store/view/Icon";
import { afterEach, beforeEach, expect, test } from "vitest";
import { ApplicationView } from "vantori/app/ApplicationView";
import type { DataComponent } from "zui/core/DataComponent";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

class Store extends ApplicationView {
  pageViews: DataComponent[] = [];

  protected override createPageViews() {
    return (this.pageViews = super.createPageViews());
  }
}

const { defaultIconType } = TouchDataButton;
let view: Store;

beforeEach(() => {
  view = new Store();
  TouchDataButton.defaultIconType = Icon; // usually set by the context, which is made after the view
  view.initialize(new LayerModel());
  Lib.display.addChild(view);
  Node.validator.validate();
});
afterEach(() => {
  Lib.display.removeChild(view);
  TouchDataButton.defaultIconType = defaultIconType;
});

test("the layers of the pages begin below the header, and have the product's icons", () => {
  expect(view.pageViews.map(({ y }) => y)).toEqual([0, 46, 46, 46]);
  const icon = view.element.querySelector("[aria-label=Close] .icon")!;
  expect(getComputedStyle(icon).color).toBe("rgb(255, 255, 255)");
});

test("nothing under an alert can be reached, and the header has the focus again after it", () => {
  const reachable = () => view.pageViews.filter(({ element }) => !element.inert).length;
  const alerts = new AlertModel();
  const layer = ([...view.components] as DataComponent[]).find((child) => child instanceof AlertLayerView)!;
  layer.data = alerts.stack;
  const element = view.element.querySelector<HTMLElement>("[aria-label=Menu]")!;
  element.focus();
  const alert = alerts.raise(new Alert(null, { view: AlertView }));
  Node.validator.validate();
  expect(reachable()).toBe(0);
  alert.close!();
  Node.validator.validate();
  expect([reachable(), document.activeElement]).toEqual([2, element]);
});
