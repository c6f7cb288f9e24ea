import type { Layer } from "app/layer/Layer";
import { Signal1 } from "zsignal/Signal";
import { DataContainer } from "zui/core/DataContainer";

/** A layer that holds what it is given. */
export class LayerView extends DataContainer implements Layer {
  readonly requestActivation = new Signal1<Layer>();
  readonly requestDeactivation = new Signal1<Layer>();

  show(): void {
    this.visible = true;
  }

  hide(): void {
    this.visible = false;
  }

  activate(): void {
    this.enabled = true;
    this.element.inert = false;
    this.focus();
  }

  deactivate(): void {
    this.enabled = false;
    this.element.inert = true;
  }
}
