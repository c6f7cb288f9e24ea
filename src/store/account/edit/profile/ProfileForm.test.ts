import { ProfileForm } from "store/account/edit/profile/ProfileForm";
import { TProfileFormData } from "store/account/edit/TProfileFormData";
import { expect, test } from "vitest";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

test("a rating can be chosen only while the box before it is ticked", () => {
  const form = Lib.display.addChild(new ProfileForm(true), { width: 360 });
  form.setActiveProfile(true);
  const rating = form.getInputWithPath("classificationRestriction")!;
  const tick = (restrictedViewing: boolean) => {
    // Does what a return to the page does: a new record, then what was typed before.
    form.data = new TProfileFormData();
    form.enableForm();
    form.typed = { restrictedViewing };
    Node.validator.validate();
    return rating.enabled;
  };
  expect([tick(false), tick(true), tick(true), tick(false)]).toEqual([false, true, true, false]);
  Lib.display.removeChild(form);
});
