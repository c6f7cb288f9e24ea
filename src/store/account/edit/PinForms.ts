import { dp } from "app/style/Styles";
import { addNewPin, addPin } from "store/account/common/fields";
import { AccountForm, MARGIN } from "store/account/edit/AccountForm";
import { Paragraph } from "store/account/edit/Paragraph";
import type { NewPin, UpdatedPin } from "store/api/account/profile/ProfileRequests";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { Text } from "zui/display/Text";

/** The forms' headings. A tablet's panel has a title of its own. */
const heading = forBuild({
  phone: { change: "Change PIN", reset: "Reset PIN" },
  tablet: { change: "", reset: "" },
});

const change = forBuild({
  phone: {
    old: "Please enter your existing PIN",
    oldHint: "Enter existing 4 Digit PIN",
    new: "Choose a new secure PIN",
    newHint: "Enter new 4 Digit PIN",
    confirmHint: "Confirm 4 Digit PIN",
  },
  tablet: {
    old: "EXISTING PIN",
    oldHint: "Enter your existing PIN",
    new: "NEW PIN",
    newHint: "Choose a new 4 digit PIN",
    confirmHint: "Confirm your new 4 digit PIN",
  },
});

/** Changes a PIN that the user knows. */
export class EditPinForm extends AccountForm<UpdatedPin> {
  constructor() {
    super({ heading: heading.change });
    const { builder } = this;
    addPin(builder.group(change.old), "oldPin", change.oldHint, "Please enter existing PIN");
    addNewPin(builder.group(change.new), change.newHint, change.confirmHint);
  }
}

/** Replaces a forgotten PIN, after the account's password was given. */
export class ResetPinForm extends AccountForm<NewPin> {
  constructor() {
    super({ heading: heading.reset });
    addNewPin(this.builder.group("Choose a new secure PIN"));
  }
}

/** Greets a profile that has no PIN yet. */
export class WelcomeForm extends AccountForm<UpdatedPin> {
  constructor() {
    super({ heading: LocaleStrings.get("welcome-to-vantori"), cancel: false });
    const text = Texts.white(Texts.medium(new Text()));
    text.value = LocaleStrings.get("welcome-body");
    const space = dp(forBuild({ phone: 15, tablet: 20 }));
    this.builder.add(set(new Paragraph(text, space, space), { left: MARGIN, right: MARGIN }));
    addNewPin(this.builder.group());
  }
}
