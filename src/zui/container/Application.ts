import type { IViewContainer } from "zmvc/api/IViewContainer";
import { Param } from "ztask/target/Param";
import { ComponentEvent } from "zui/core/ComponentEvent";
import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import type { Skin } from "zui/core/Skin";

/** The root of all components. It tells the context which views come onto the stage and which leave it. */
export class Application extends DataContainer implements IViewContainer {
  viewAdded: ((view: object) => void) | null = null;
  viewRemoved: ((view: object) => void) | null = null;

  constructor(skin: Skin | null = null) {
    super(skin);
    if (Param.isAvailable) {
      this.width = Param.get("width");
      this.height = Param.get("height");
    }
    // Without a size of its own the app fills the stage.
    if (!this.width || !this.height) this.all = 0;
    this.focus();
    this.dispatcher.add(this.addView, ComponentEvent.COMPONENT_ADDED);
    this.dispatcher.add(this.removeView, ComponentEvent.COMPONENT_REMOVED);
  }

  isAdded(_view: object): boolean {
    return true;
  }

  private readonly addView = (_event: ComponentEvent, view: DataComponent) => {
    this.viewAdded?.(view);
  };

  private readonly removeView = (_event: ComponentEvent, view: DataComponent) => {
    this.viewRemoved?.(view);
  };
}
