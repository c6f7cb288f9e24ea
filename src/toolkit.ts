import { Page } from "toolkit/Page";
import { Alert } from "app/alert/Alert";
import { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import { AlertModel } from "app/alert/AlertModel";
import { LayerModel } from "app/layer/LayerModel";
import { LayerView } from "app/layer/LayerView";
import { loadFonts } from "loadFonts";
import { ErrorAlertViewDefault } from "store/view/alert/error/ErrorAlertViewDefault";
import { AssetDisplay } from "zui/display/AssetDisplay";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

const { library } = AssetDisplay;

/** Loads pictures and fonts before the page is shown, as displays take their size from them. */
function load([manifest, ...others]: readonly string[]): void {
  if (manifest === undefined) {
    void loadFonts().then(show);
    return;
  }
  library.load(manifest).loaded.add(({ type }) => {
    if (type.name === "Complete" || type.name === "Fail") load(others);
  });
}

function show(): void {
  const model = new AlertModel();
  const below = new LayerView();
  below.all = 0;
  below.addComponent(new Page(model));
  const above = new AlertLayerView();
  above.data = model.stack;
  const layers = new LayerModel();
  for (const layer of [below, above]) {
    Lib.display.addChild(layer);
    layers.addLayer(layer);
  }
}

Alert.defaultView = ErrorAlertViewDefault;
load(["common", "theme"]);
