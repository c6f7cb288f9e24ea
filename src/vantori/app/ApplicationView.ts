import { canHaveFocus, Cover } from "app/layer/Cover";
import { isLayer, type Layer } from "app/layer/Layer";
import type { LayerModel } from "app/layer/LayerModel";
import { StackedView } from "app/layer/StackedView";
import type { TransitionerLayerView } from "app/layer/TransitionerLayerView";
import { ApplicationViewBase } from "store/app/ApplicationViewBase";
import { DrawerLayerView } from "store/app/drawer/small/DrawerLayerView";
import { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import { OverlayLayerView } from "store/app/layer/overlay/OverlayLayerView";
import { ScreenLayerView } from "store/app/layer/screen/ScreenLayerView";
import { CommerceLayerView } from "store/commerce/layer/CommerceLayerView";
import { HeaderViewSmall } from "vantori/app/header/small/HeaderViewSmall";
import { forBuild } from "ztask/target/Param";
import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";
import { Screen } from "zui/event/Screen";
import { Lib } from "zui/Lib";

const createTopLayers = forBuild({
  phone: () => [new AlertLayerView()],
  tablet: () => [new CommerceLayerView(), new AlertLayerView()],
});

/** The whole app, from the bottom up: the picture behind the pages, what belongs to the pages, and the alerts. */
export class ApplicationView extends ApplicationViewBase {
  private readonly background = new Image();
  private readonly layerContainer = new DataContainer();
  /** The layers that cover the header, too. */
  private readonly topLayers: Layer[] = [];

  constructor() {
    super();
    const { background, layerContainer } = this;
    background.all = layerContainer.all = 0;
    background.autoSize = false;
    background.scaleMode = ScaleMode.FILL;
    background.clip = true;
    this.addChild(background);
    this.addComponent(layerContainer);
    layerContainer.components.setStyle("isolation", "isolate"); // the screens stay above the background
    // The page may stay scrolled after the keyboard has closed.
    Screen.resized.add(() => window.scrollTo(0, 0));
  }

  override setBackgroundVisible(visible: boolean): void {
    this.background.url = visible ? AssetDisplay.library.resolveURI("background.jpg") : "";
  }

  protected override initializeViews(): void {
    for (const view of this.createPageViews()) this.layerContainer.addComponent(view);
    for (const layer of createTopLayers()) this.topLayers.push(this.addComponent(layer));
  }

  /** Creates the header and the layers of the pages, in the order in which they are read. */
  protected createPageViews(): DataComponent[] {
    const screens = new ScreenLayerView();
    screens.setStyle("zIndex", "-1"); // the header's shadow falls on them
    return [new HeaderViewSmall(), screens, new OverlayLayerView(), new DrawerLayerView()];
  }

  protected override initializeLayers(layerModel: LayerModel): void {
    const views = [...this.layerContainer.components] as DataComponent[];
    const layers = views.filter(isLayer);
    for (const layer of [...layers, ...this.topLayers]) layerModel.addLayer(layer);

    // The page takes over the focus of an element that was disabled or removed. Any other has lost it to the browser.
    document.addEventListener("focusout", ({ relatedTarget, target }) => {
      if (relatedTarget) return;
      Lib.frameEntered.addOnce(() => {
        const { activeView } = layerModel.activeLayer as Partial<TransitionerLayerView>;
        if (!canHaveFocus(target as Element) && activeView instanceof StackedView) activeView.awaitFocus();
      });
    });

    const header = views.find((view) => !isLayer(view));
    if (!header) return;
    for (const layer of layers) layer.top = header.height;
    const cover = new Cover(header.element);
    layerModel.changed.add(() => {
      if (this.topLayers.includes(layerModel.activeLayer!)) cover.lay();
      else cover.lift();
    });
  }
}
