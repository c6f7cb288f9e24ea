import { AccountPanel } from "store/account/edit/AccountPanel";
import { expect, onTestFinished, test } from "vitest";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

test("the label of the PIN's box can be read to its end on a narrow phone", () => {
  const { width } = Lib.display;
  const panel = Lib.display.addChild(new AccountPanel());
  onTestFinished(() => {
    Lib.display.removeChild(panel);
    Lib.display.width = width;
  });
  for (const screen of [360, 800, 320]) {
    Lib.display.width = screen;
    Node.validator.validate();
    const texts = [...panel.element.querySelectorAll(".view-text")];
    const label = texts.find((text) => text.textContent?.startsWith("Require"))!;
    expect(label.getBoundingClientRect().right).toBeLessThanOrEqual(screen);
    expect(label.scrollWidth).toBeLessThanOrEqual(label.clientWidth);
  }
});
