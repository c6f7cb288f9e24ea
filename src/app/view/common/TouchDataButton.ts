import { Timer } from "zcore/util/Timer";
import { DataButton } from "zui/control/DataButton";
import type { Changed } from "zui/core/Node";
import type { Skin } from "zui/core/Skin";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Icon } from "zui/display/Icon";
import { Text } from "zui/display/Text";
import { Input } from "zui/event/Input";
import { InputMode } from "zui/event/InputMode";

/** A touch that turns into a scroll, or a quick tap, must not flash the pressed look. */
const PRESSED_LOOK_DELAY = 100;

/**
 * Base of the app's buttons. Subclasses say in the `draw` methods how each state looks; the button decides when. Its
 * icon, picture and label are made when they are first asked for.
 */
export class TouchDataButton extends DataButton {
  /** The class of all buttons' icons. */
  static defaultIconType: new () => Icon = Icon;
  /** Delays the pressed look. All buttons share the timer, so that only the one pressed last gets that look. */
  private static readonly pressDrawDelay = new Timer(PRESSED_LOOK_DELAY, 1);

  protected readonly touchMode = Input.mode !== InputMode.KEY;
  private ownIcon: Icon | null = null;
  private ownImageIcon: AssetDisplay | null = null;
  private ownLabel: Text | null = null;

  constructor(skin: Skin | null = null) {
    super(skin);
    this.focusOnPress = !this.touchMode;
    this.focusOnRelease = this.touchMode;
  }

  get icon(): Icon {
    return (this.ownIcon ??= this.addChild(new TouchDataButton.defaultIconType()));
  }

  get imageIcon(): AssetDisplay {
    return (this.ownImageIcon ??= this.addChild(new AssetDisplay()));
  }

  get label(): Text {
    return (this.ownLabel ??= this.addChild(new Text()));
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.pressed) {
      TouchDataButton.pressDrawDelay.reset();
      TouchDataButton.pressDrawDelay.completed.removeAll();
      this.element.classList.remove("pressed");
    }
    if (changed.selected || changed.focused || changed.pressed || changed.enabled) this.redraw();
  }

  protected redraw(): void {
    if (!this.enabled) this.drawDisabled();
    else if (this.pressed && this.touchMode) {
      TouchDataButton.pressDrawDelay.completed.addOnce(this.checkPressed);
      TouchDataButton.pressDrawDelay.start();
    } else if (this.pressed) this.drawPressed();
    else if (this.selected) this.drawSelected();
    else this.drawDefault();
  }

  protected drawDisabled(): void {}

  /** Dims the button, unless it has a pressed look of its own. */
  protected drawPressed(): void {
    this.element.classList.add("pressed");
  }

  /** Looks like the default state in touch mode, where every tap selects its button. */
  protected drawSelected(): void {
    if (this.touchMode) this.drawDefault();
  }

  protected drawDefault(): void {}

  private readonly checkPressed = () => {
    if (this.pressed) this.drawPressed();
  };
}
