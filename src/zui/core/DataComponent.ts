import { ComponentEvent } from "zui/core/ComponentEvent";
import type { DataContainer } from "zui/core/DataContainer";
import { hook, observed } from "zui/core/observed";
import type { Skin } from "zui/core/Skin";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Focus } from "zui/event/Focus";
import { Dispatcher } from "zui/util/Dispatcher";

/**
 * Base of every view that shows a value. Events bubble from it through the containers that hold it as a
 * component. Those of a plain child reach only its own listeners.
 */
export class DataComponent extends observed(AssetDisplay, {
  /** Whether the component, or one inside it, has the focus. */
  focused: false,
  selected: false,
  pressed: false,
  /** The value shown. Subclasses say its type: `override data!: TItem | null`. */
  data: null as unknown,
}) {
  static {
    hook(this, "data", {
      before(component, value) {
        if (value != null) component.updateData(value);
      },
    });
  }

  /** Set by the container alone. */
  container: DataContainer | null = null;
  private listeners: Dispatcher<DataComponent> | null = null;
  private attachedSkin: Skin | null = null;

  constructor(skin: Skin | null = null) {
    super();
    // The first pass delivers these, so that every view draws the state it begins in.
    this.invalidateProperty("focused");
    this.invalidateProperty("selected");
    this.invalidateProperty("enabled");
    if (skin) this.skin = skin;
  }

  /** Listeners for the events that bubble to this component. */
  get dispatcher(): Dispatcher<DataComponent> {
    return (this.listeners ??= new Dispatcher());
  }

  get skin(): Skin | null {
    return this.attachedSkin;
  }

  set skin(skin: Skin | null) {
    if (this.attachedSkin) this.attachedSkin.target = null;
    this.attachedSkin = skin;
    if (skin) skin.target = this;
  }

  /** What a press does. */
  action(): void {}

  bubble(event: unknown): void {
    this.bubbleFrom(event, this);
  }

  bubbleFrom(event: unknown, origin: DataComponent): void {
    if (!this.listeners?.dispatch(event, origin)) this.container?.bubbleFrom(event, origin);
  }

  /** Takes the focus. */
  focus(): void {
    if (this.enabled) Focus.current = this;
  }

  focusIn(_from?: DataComponent): void {
    this.focused = true;
    this.container?.focusIn(this);
  }

  focusOut(_from?: DataComponent): void {
    this.focused = false;
    this.container?.focusOut(this);
  }

  override addedToStage(): void {
    super.addedToStage();
    this.bubble(ComponentEvent.COMPONENT_ADDED);
  }

  override removedFromStage(): void {
    this.bubble(ComponentEvent.COMPONENT_REMOVED);
    super.removedFromStage();
  }

  /** Shows a value that isn't null. `data` still holds the one before. */
  protected updateData(_value: unknown): void {}
}
