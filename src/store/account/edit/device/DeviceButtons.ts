import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { AccountButton } from "store/account/edit/common/AccountButtons";
import { Icon as Glyph } from "store/style/Icon";
import { Icon } from "store/view/Icon";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";

/** Registers the current device. The devices' views tell this button and those below apart by their class. */
export class RegisterButton extends AccountButton {
  constructor(text = "Register") {
    super(text, 100);
    this.radius = dp(2);
  }

  protected override drawDefault(): void {
    this.fill = new Color(0x003d58);
    this.label.color = 0xffffff;
  }

  protected override drawDisabled(): void {
    this.fill = new Color(0xdbdad9, 0.1);
    this.label.color = 0x8a979d;
  }
}

export class DeregisterButton extends RegisterButton {
  constructor() {
    super("De-register");
  }
}

export class RenameButton extends TouchDataButton {
  constructor() {
    super();
    this.width = dp(60);
    this.height = dp(26);
    set(Texts.h4(this.label), { centerY: 0.5 }).value = "<u>Rename</u>";
  }
}

abstract class IconButton extends TouchDataButton {
  constructor(glyph: string, name: string) {
    super();
    this.width = this.height = dp(40);
    this.ariaLabel = name;
    this.addChild(new Icon(glyph, dp(22)), { centerX: 0.5, centerY: 0.5 });
  }

  protected override drawDefault(): void {
    this.alpha = 1;
  }

  protected override drawDisabled(): void {
    this.alpha = 0.3;
  }
}

export class ConfirmRenameButton extends IconButton {
  constructor() {
    super(Glyph.ICON_OK, "Save name");
  }
}

export class CancelRenameButton extends IconButton {
  constructor() {
    super(Glyph.ICON_REMOVE, "Cancel");
  }
}
