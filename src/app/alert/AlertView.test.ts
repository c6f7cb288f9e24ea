import { AlertView } from "app/alert/AlertView";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";
import { expect, test } from "vitest";

test("leaves the focus where the user types while the alert is still coming", async () => {
  const view = Lib.display.addChild(new AlertView());
  const input = document.createElement("input");
  view.element.append(input);
  view.transitionInCompleted();
  input.focus();
  await new Promise<void>((resolve) => Lib.frameEntered.addOnce(() => resolve()));
  expect(document.activeElement).toBe(input);
  Lib.display.removeChild(view);
});
