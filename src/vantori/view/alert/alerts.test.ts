import { afterEach, beforeEach, expect, test } from "vitest";
import { Alert, type AlertAction, type AlertFields } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertLayerView } from "app/alert/AlertLayerView";
import { AlertModel } from "app/alert/AlertModel";
import type { AlertView } from "app/alert/AlertView";
import { LayerModel } from "app/layer/LayerModel";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { ErrorAlertViewDefault } from "store/view/alert/error/ErrorAlertViewDefault";
import { PlaybackOptionAlertView } from "vantori/view/alert/PlaybackOptionAlertView";
import { set } from "zcore/set";
import { DataButton } from "zui/control/DataButton";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { ViewTransition } from "zui/transition/ViewTransition";
import { Lib } from "zui/Lib";

const ok = { title: "OK", type: AlertActionType.OK };
const cancel = { title: "Cancel", type: AlertActionType.Close };

let layer: AlertLayerView;
let model: AlertModel;

beforeEach(() => {
  Alert.defaultView = ErrorAlertViewDefault;
  layer = new AlertLayerView();
  layer.forwardTransition = layer.backwardTransition = ViewTransition.visibility();
  Lib.display.addChild(layer);
  model = new AlertModel();
  layer.data = model.stack;
});
afterEach(() => Lib.display.removeChild(layer));

function shown(fields: AlertFields) {
  const alert = model.raise(new Alert(null, fields));
  Node.validator.validate();
  const view = layer.activeView as ErrorAlertViewDefault;
  const buttons = [...view.element.querySelectorAll<HTMLElement>("[role=button]")];
  return { alert, view, buttons, box: view.element.getBoundingClientRect() };
}

test("is a dialog with its title as name and its texts as description, and has the focus until it is closed", async () => {
  const page = new AlertLayerView();
  Lib.display.addChildAt(page, 0);
  const button = new DataButton();
  page.addComponent(button);
  const layers = new LayerModel();
  layers.addLayer(page);
  layers.addLayer(layer);
  button.element.focus();

  const { alert, view } = shown({ title: "Error", body: "Sign in failed.", detail: "1001", actions: [ok] });
  expect(view.element).toMatchObject({ role: "dialog", ariaLabel: "Error" });
  await expect.element(view.element).toHaveAccessibleDescription("Sign in failed. 1001");
  await expect.poll(() => document.activeElement).toBe(view.element);
  expect(page.element.inert).toBe(true);

  alert.close!();
  Node.validator.validate();
  expect(document.activeElement).toBe(button.element);
  Lib.display.removeChild(page);
});

test("an alert's buttons fit in, and call `actioned`, or without it close the alert", () => {
  const pressed: AlertAction[] = [];
  const actioned = (_: Alert, action: AlertAction) => void pressed.push(action);
  const { buttons, box } = shown({ actions: [ok, cancel], actioned });
  expect(buttons.map((button) => button.textContent)).toEqual(["OK", "Cancel"]);
  expect(buttons[1]!.getBoundingClientRect().right).toBeLessThan(box.right);
  buttons[1]!.click();
  expect(pressed).toEqual([cancel]);
  expect([...model.stack]).toHaveLength(1);

  shown({ actions: [ok] }).buttons[0]!.click();
  expect([...model.stack]).toHaveLength(1);
});

test("is as high as its texts, and on the screen however long they are", () => {
  const body = "All work and no play. ".repeat(60);
  const short = shown({ title: "Error", body: "Sign in failed." }).box.height;
  const detailed = shown({ title: "Error", body: "Sign in failed.", detail: "Error 1001" }).box.height;
  expect(detailed).toBe(short + 10 + 23);

  const { buttons, view, box } = shown({ title: "No Network Connection", body, detail: body });
  expect(box.top).toBeGreaterThan(0);
  expect(buttons[0]!.getBoundingClientRect().bottom).toBeLessThan(box.bottom);
  const text = view.element.querySelector(".scrollable-y")!;
  expect(text.scrollHeight).toBeGreaterThan(text.clientHeight);
});

test("plays the language version that is chosen", () => {
  const mediaItems = ["en", "fr"].map((languageCode) => set(new TMediaItem(), { languageCode }));
  const { view, buttons } = shown({ view: PlaybackOptionAlertView, raw: { mediaItems } });
  const played: TMediaItem[] = [];
  (view as AlertView as PlaybackOptionAlertView).selectPlaybackOption = (media) => void played.push(media);
  buttons[1]!.click();
  expect(played).toEqual([mediaItems[1]]);
  expect([...model.stack]).toEqual([]);
});
