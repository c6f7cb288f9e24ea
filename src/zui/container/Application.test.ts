import { expect, test } from "vitest";
import { Application } from "zui/container/Application";
import { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

test("fills the stage and announces its views", () => {
  const application = new Application();
  const seen: unknown[][] = [];
  application.viewAdded = (view) => void seen.push(["added", view]);
  application.viewRemoved = (view) => void seen.push(["removed", view]);
  Lib.display.addChild(application);
  Node.validator.validate();
  expect(application).toMatchObject({ width: window.innerWidth, height: window.innerHeight });

  const panel = new DataContainer();
  const title = new DataComponent();
  panel.addComponent(title);
  application.addComponent(panel);
  panel.removeComponent(title);
  expect(seen.slice(1)).toEqual([
    ["added", panel],
    ["added", title],
    ["removed", title],
  ]);
  Lib.display.removeChild(application);
});
