import { Cover } from "app/layer/Cover";
import type { Layer } from "app/layer/Layer";
import { Signal1 } from "zsignal/Signal";
import type { DataContainer } from "zui/core/DataContainer";
import type { Mixin } from "zui/core/observed";

/** Makes a container class a layer. */
export function layered<B extends Mixin<DataContainer>>(Base: B) {
  abstract class Layered extends Base implements Layer {
    readonly requestActivation = new Signal1<Layer>();
    readonly requestDeactivation = new Signal1<Layer>();
    private readonly cover = new Cover(this.element);

    show(): void {
      this.setLaidOut(true);
      this.visible = true;
    }

    hide(): void {
      this.visible = false;
      this.root?.displaced();
      this.setLaidOut(false);
    }

    activate(): void {
      this.enabled = true;
      this.element.inert = false;
      this.focus();
      this.cover.lift();
    }

    deactivate(): void {
      this.enabled = false;
      this.cover.lay();
    }
  }
  return Layered;
}
