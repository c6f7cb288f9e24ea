import { expect, test } from "vitest";
import { Entity } from "app/model/Entity";
import { NavigationAction } from "store/api/app/NavigationAction";
import { TAction } from "store/api/TAction";
import { ActionRank } from "store/view/control/ActionRank";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import { Color } from "zui/display/Color";

test.each([
  ["a text", "Play", "Play"],
  ["an entity", set(new Entity("1"), { title: "Film" }), "Film"],
  ["a record without a title", { name: "Film" }, "OK"],
  ["an action", TAction.as(NavigationAction.Back), "before"],
  ["nothing", null, ""],
])("the label after %s as data", (_, data, label) => {
  const button = new VantoriActionButton();
  button.data = "other";
  button.validate();
  button.label.value = "before";
  button.data = data;
  button.validate();
  expect(button.label.value).toBe(label);
});

test("keeps a colour of its own, unless its rank is `TextOnly`", () => {
  const button = new VantoriActionButton();
  const fill = (button.fill = new Color(0xff0000));
  button.rank = ActionRank.Secondary;
  button.validate();
  expect(button.fill).toBe(fill);
  button.rank = ActionRank.TextOnly;
  button.validate();
  expect(button.fill).toBeNull();
});

test("is faded while it is disabled", () => {
  const button = new VantoriActionButton();
  const opacities = [true, false, true].map((enabled) => {
    button.enabled = enabled;
    Node.validator.validate();
    return Number(button.element.style.opacity || 1);
  });
  expect(opacities).toEqual([1, 0.5, 1]);
});
