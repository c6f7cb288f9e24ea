import type { Layer } from "app/layer/Layer";
import { Signal0 } from "zsignal/Signal";

/**
 * Decides which layer takes input: the highest that has something to show. Those it covers stay visible and
 * wait; when it is done, the highest of them takes over. The bottom layer is never done.
 */
export class LayerModel {
  readonly changed = new Signal0();
  activeLayer: Layer | null = null;
  /** From the bottom up. */
  readonly priorityStack: Layer[] = [];
  /** The places, in `priorityStack`, of the visible layers below the active one. */
  pendingStack: number[] = [];

  get activeLayerDepth(): number {
    return this.activeLayer ? this.priorityStack.indexOf(this.activeLayer) : -1;
  }

  /** The first layer is the active one. */
  addLayer(layer: Layer): void {
    this.priorityStack.push(layer);
    layer.requestActivation.add((asking) => this.activateLayer(asking));
    layer.requestDeactivation.add((asking) => this.deactivateLayer(asking));
    if (!this.activeLayer) this.setActiveLayer(layer);
    else {
      layer.deactivate();
      layer.hide();
    }
  }

  activateLayer(layer: Layer): void {
    const depth = this.priorityStack.indexOf(layer);
    if (depth > this.activeLayerDepth) this.setActiveLayer(layer);
    else if (depth < this.activeLayerDepth) this.addPending(layer);
  }

  addPending(layer: Layer, silent = false): void {
    const depth = this.priorityStack.indexOf(layer);
    if (this.pendingStack.includes(depth)) return;
    this.pendingStack = [...this.pendingStack, depth].sort((a, b) => a - b);
    if (!silent) layer.show();
  }

  deactivateLayer(layer: Layer): void {
    if (layer === this.activeLayer) {
      const next = this.pendingStack.pop();
      this.setActiveLayer(this.priorityStack[next ?? 0]!, next !== undefined);
      return;
    }
    const pending = this.pendingStack.indexOf(this.priorityStack.indexOf(layer));
    if (pending < 0) return;
    this.pendingStack.splice(pending, 1);
    layer.hide();
  }

  /** @param shown whether the layer is visible already */
  setActiveLayer(layer: Layer, shown = false): void {
    const previous = this.activeLayer;
    if (layer === previous) return;
    if (previous) {
      previous.deactivate();
      if (this.priorityStack.indexOf(layer) < this.activeLayerDepth) previous.hide();
      else this.addPending(previous, true);
    }
    this.activeLayer = layer;
    if (!shown) layer.show();
    layer.activate();
    this.changed.dispatch();
  }
}
