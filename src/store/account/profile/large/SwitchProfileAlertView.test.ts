import { TProfile } from "store/api/account/profile/TProfile";
import { SwitchProfileAlertView } from "store/account/profile/large/SwitchProfileAlertView";
import { expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import type { DataForm } from "zui/input/DataForm";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

const child = set(new TProfile(null, "child"), { firstName: "Bo", hasPin: true });
const guest = set(new TProfile(null, "guest"), { firstName: "Cy", hasPin: false });

test("asks for a profile unless one is suggested, and for a PIN if the profile has one", () => {
  const view = Lib.display.addChild(new SwitchProfileAlertView());
  onTestFinished(() => void Lib.display.removeChild(view));
  const { form } = view as unknown as { form: DataForm };
  const asked = () => {
    Node.validator.validate();
    return form.inputs().map(({ path }) => path);
  };
  const choose = (index: number) => {
    const select = view.element.querySelector("select")!;
    select.selectedIndex = index;
    select.dispatchEvent(new Event("change"));
  };
  view.chooseFrom([child, guest]);
  expect(asked()).toEqual(["profile", "pin"]);
  choose(1);
  expect(asked()).toEqual(["profile"]);
  expect(form.getInputData("profile")).toMatchObject({ value: guest });
  choose(0);
  expect(asked()).toEqual(["profile", "pin"]);
  view.suggest(child);
  expect(asked()).toEqual(["pin"]);
  view.suggest(guest);
  expect(asked()).toEqual([]);
  view.chooseFrom([guest, child]);
  expect(asked()).toEqual(["profile", "pin"]);
});
