import type { Layer } from "app/layer/Layer";
import { Signal1 } from "zsignal/Signal";
import type { DataContainer } from "zui/core/DataContainer";
import { Touch } from "zui/event/Touch";

type Mixin<T> = abstract new (...args: any[]) => T;

/** Makes a layer of a kind of container. */
export function layered<B extends Mixin<DataContainer>>(Base: B) {
  abstract class Layered extends Base implements Layer {
    readonly requestActivation = new Signal1<Layer>();
    readonly requestDeactivation = new Signal1<Layer>();
    private lastFocused: HTMLElement | null = null;
    /** The touch before what the layer now shows came up. */
    private touchBefore: Touch | null = null;

    show(): void {
      this.setLaidOut(true);
      this.visible = true;
    }

    hide(): void {
      this.visible = false;
      this.setLaidOut(false);
    }

    activate(): void {
      this.enabled = true;
      this.contentChanged();
      this.element.inert = false;
      this.focus();
      this.lastFocused?.focus({ preventScroll: true });
      this.lastFocused = null;
    }

    /** What is covered takes no input, and is not read out. The page's focus comes back to where it was. */
    deactivate(): void {
      this.enabled = false;
      const { activeElement } = document;
      if (activeElement instanceof HTMLElement && this.element.contains(activeElement))
        this.lastFocused = activeElement;
      this.element.inert = true;
    }

    /** The rest of a double tap is meant for what its first touch hit, not for what has come in its place. */
    override touchStart(touch: Touch): void {
      super.touchStart(touch);
      if (touch.first === this.touchBefore) touch.capture();
    }

    /** Something else is to be seen. */
    protected contentChanged(): void {
      this.touchBefore = Touch.latest?.first ?? null;
    }
  }
  return Layered;
}
