import type { LayerModel } from "app/layer/LayerModel";
import { ApplicationViewBase } from "store/app/ApplicationViewBase";
import { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { ScreenLayerView } from "store/app/layer/screen/ScreenLayerView";
import { DataContainer } from "zui/core/DataContainer";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";
import { Screen } from "zui/event/Screen";

/** The whole app, from the bottom up: the picture behind the pages, what belongs to the pages, and the alerts. */
export class ApplicationView extends ApplicationViewBase {
  private readonly background = new Image();
  private readonly layerContainer = new DataContainer();
  private readonly screenLayer = new ScreenLayerView();
  private readonly overlayLayer = new OverlayLayerView();
  private readonly alertLayer = new AlertLayerView();

  constructor() {
    super();
    const { background, layerContainer } = this;
    background.all = layerContainer.all = 0;
    background.autoSize = false;
    background.scaleMode = ScaleMode.FILL;
    background.clip = true;
    this.addChild(background);
    this.addComponent(layerContainer);
    // A keyboard that goes may leave the page moved.
    Screen.resized.add(() => window.scrollTo(0, 0));
  }

  override setBackgroundVisible(visible: boolean): void {
    this.background.url = visible ? AssetDisplay.library.resolveURI("background.jpg") : "";
  }

  protected override initializeViews(): void {
    this.layerContainer.addComponent(this.screenLayer);
    this.layerContainer.addComponent(this.overlayLayer);
    this.addComponent(this.alertLayer);
  }

  protected override initializeLayers(layerModel: LayerModel): void {
    for (const layer of [this.screenLayer, this.overlayLayer, this.alertLayer]) layerModel.addLayer(layer);
  }
}
