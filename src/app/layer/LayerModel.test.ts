import { LayerModel } from "app/layer/LayerModel";
import { LayerView } from "app/layer/LayerView";
import { expect, test } from "vitest";

test("gives the input to the highest layer that has something to show, and back", () => {
  const model = new LayerModel();
  const screen = new LayerView();
  const overlay = new LayerView();
  const drawer = new LayerView();
  const alert = new LayerView();
  const layers = Object.entries({ screen, overlay, drawer, alert });
  const visible = () => layers.flatMap(([name, layer]) => (layer.visible ? [name] : []));
  const active = () => layers.flatMap(([name, layer]) => (layer.enabled ? [name] : []));

  for (const [, layer] of layers) model.addLayer(layer);
  expect([visible(), active()]).toEqual([["screen"], ["screen"]]);

  const steps = [
    [overlay.requestActivation, overlay, ["screen", "overlay"], ["overlay"]],
    [alert.requestActivation, alert, ["screen", "overlay", "alert"], ["alert"]],
    // A layer below an alert only shows itself: the alert keeps the input.
    [drawer.requestActivation, drawer, ["screen", "overlay", "drawer", "alert"], ["alert"]],
    [overlay.requestDeactivation, overlay, ["screen", "drawer", "alert"], ["alert"]],
    [overlay.requestDeactivation, overlay, ["screen", "drawer", "alert"], ["alert"]],
    [alert.requestDeactivation, alert, ["screen", "drawer"], ["drawer"]],
    [drawer.requestDeactivation, drawer, ["screen"], ["screen"]],
    [screen.requestDeactivation, screen, ["screen"], ["screen"]],
  ] as const;
  for (const [request, layer, shown, taking] of steps) {
    request.dispatch(layer);
    expect([visible(), active()]).toEqual([shown, taking]);
  }
});
