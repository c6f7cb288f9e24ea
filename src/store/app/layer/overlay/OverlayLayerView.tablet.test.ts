import { FooterHandset } from "store/app/footer/FooterHandset";
import { LayerModel } from "app/layer/LayerModel";
import { LayerView } from "app/layer/LayerView";
import { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { Overlay } from "store/view/overlay/Overlay";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { OverlayType } from "store/view/overlay/OverlayType";
import { OverlayView } from "store/view/overlay/OverlayView";
import { afterEach, beforeEach, expect, test } from "vitest";
import { NavigationAction } from "store/api/app/NavigationAction";
import { TAction } from "store/api/TAction";
import { DataContainer } from "zui/core/DataContainer";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Touch } from "zui/event/Touch";
import { Lib } from "zui/Lib";

class Panel extends OverlayView {
  constructor() {
    super();
    this.all = null;
    this.width = 500;
    this.requiresExplicitClose = false;
  }
}

let root: DataContainer;
let layer: OverlayLayerView;
let overlays: OverlayModel;
let actions: TAction[];

beforeEach(() => {
  root = new DataContainer();
  root.all = 0;
  layer = new OverlayLayerView();
  root.addComponent(layer);
  Lib.display.addChild(root);
  overlays = new OverlayModel();
  layer.data = overlays.stack;
  actions = [];
  root.dispatcher.add((action: TAction) => void actions.push(action), TAction);
  overlays.push(new Overlay(OverlayType.ItemDetail, Panel));
  Node.validator.validate();
});
afterEach(() => Lib.display.removeChild(root));

const box = (element: Element) => {
  const { x, y, width } = element.getBoundingClientRect();
  return [x, y, width];
};
const tap = (x: number, y: number, to = x) => {
  const touch = new Touch(x, y);
  Touch.start(touch);
  touch.updatePosition(to, y);
  touch.complete();
};
const closeButton = () => layer.element.querySelector("[role=button]")!;

test("an overlay stands in the middle, with its close button beside it or in its corner", () => {
  const panel = layer.activeView!;
  expect([box(panel.element), box(closeButton())]).toEqual([
    [262, 35, 500],
    [762, 35, 42],
  ]);
  panel.width = 1000;
  Node.validator.validate();
  expect(box(closeButton())).toEqual([970, 35, 42]);
});

test("an overlay is scrolled as it was left, though its layer was gone meanwhile", async () => {
  const frames = async () => {
    for (let i = 0; i < 2; i++) await new Promise(requestAnimationFrame);
  };
  const layers = new LayerModel();
  for (const each of [new LayerView(), layer]) layers.addLayer(each);
  const detail = overlays.active!;
  const positions: number[] = [];
  for (const overlay of [detail, new Overlay(OverlayType.EditPin, Panel), detail]) {
    overlays.stack.clear();
    await frames();
    overlays.push(overlay);
    await frames();
    layer.activeView!.height = 2000;
    await frames();
    const { element } = layer.components;
    positions.push(element.scrollTop);
    element.scrollTop = 400;
    await frames();
  }
  expect(positions).toEqual([0, 0, 400]);
});

test("an overlay without a screen below it has the footer, and no close button", () => {
  const footer = () => [...layer.components].find((child) => child instanceof FooterHandset);
  layer.preventClose = true;
  layer.activeView!.height = 1000;
  Node.validator.validate();
  expect([footer()?.y, getComputedStyle(closeButton()).visibility]).toEqual([35 + 1000 + 35, "hidden"]);
  layer.preventClose = false;
  expect(footer()).toBeUndefined();
});

test("a tap beside an overlay closes it, unless it has to stay", () => {
  const taps = () => {
    actions = [];
    tap(100, 400);
    return actions.map(({ type }) => type);
  };
  tap(512, 100);
  tap(270, 100, 250); // a finger that slips off the overlay
  expect(actions).toEqual([]);
  expect(taps()).toEqual([NavigationAction.Close]);
  layer.preventClose = true;
  expect(taps()).toEqual([]);
  layer.preventClose = false;
  (layer.activeView as Panel).requiresExplicitClose = true;
  expect(taps()).toEqual([]);
});

test("Back inside an overlay leads to the overlay below", () => {
  overlays.push(new Overlay(OverlayType.EditPin, Panel));
  Node.validator.validate();
  (layer.activeView as Panel).close();
  expect([overlays.stack.size, actions]).toEqual([1, []]);
  layer.activeView!.bubble(TAction.as(NavigationAction.Back));
  expect([overlays.stack.size, actions.map(({ captured }) => captured)]).toEqual([0, [true]]);
});
