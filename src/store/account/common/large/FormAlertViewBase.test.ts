import { Alert } from "app/alert/Alert";
import { ProfilePinAlertView } from "store/account/profile/large/ProfilePinAlertView";
import { expect, onTestFinished, test } from "vitest";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

test("the second of two quick taps doesn't submit the prompt that the first one has opened", () => {
  const view = Lib.display.addChild(new ProfilePinAlertView());
  onTestFinished(() => Lib.display.removeChild(view));
  Node.validator.validate();
  const confirm = view.element.querySelector("[role=button]")!;
  const { x, y, width, height } = confirm.getBoundingClientRect();
  const tap = () => {
    const at = { bubbles: true, isPrimary: true, clientX: x + width / 2, clientY: y + height / 2 };
    for (const type of ["pointerdown", "pointerup"]) confirm.dispatchEvent(new PointerEvent(type, at));
    return view.element.textContent.includes("Please enter a 4 digit PIN");
  };
  view.enabled = false; // the first tap is for a button below the prompt
  tap();
  view.enabled = true;
  view.data = new Alert();
  expect([tap(), tap()]).toEqual([false, true]);
});
