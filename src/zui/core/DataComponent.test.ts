import { expect, test } from "vitest";
import { ComponentEvent } from "zui/core/ComponentEvent";
import { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { Node, type Changed } from "zui/core/Node";
import { Skin } from "zui/core/Skin";
import { Color } from "zui/display/Color";
import { Display } from "zui/display/Display";
import { Text } from "zui/display/Text";
import { Lib } from "zui/Lib";
import "zui/display/DisplayRoot";

class Caption extends DataComponent {
  override data!: string | null;
  readonly text = new Text();
  readonly shown: [string, string | null][] = [];
  readonly flags: string[][] = [];

  override updateData(value: string) {
    this.shown.push([value, this.data]);
  }

  override change(changed: Changed<this>) {
    super.change(changed);
    this.flags.push(Object.keys(changed));
  }
}

test("shows every value that isn't null, while it still holds the one before", () => {
  const caption = new Caption();
  Node.validator.validate();
  expect(caption.flags).toEqual([["focused", "selected", "enabled"]]);
  for (const value of ["a", "b", "b", null]) caption.data = value;
  expect(caption.shown).toEqual([
    ["a", null],
    ["b", "a"],
    ["b", "b"],
  ]);
  expect(caption.data).toBeNull();
});

test("a skin adds its parts, presets members and sizes its target", () => {
  const skin = new Skin<Caption>();
  const part = new Display();
  const fill = new Color(0xff0000);
  skin.addChild(part);
  skin.properties = { text: { size: 16, fill }, alpha: 0.5 };
  skin.defaultHeight = 40;
  skin.maxWidth = 300;
  const caption = new Caption();
  caption.width = 500;
  caption.skin = skin;
  expect(caption).toMatchObject({ width: 300, height: 40, alpha: 0.5, children: [part] });
  expect(caption.text).toMatchObject({ size: 16, fill });
  caption.skin = null;
  expect(caption.children).toEqual([]);

  skin.defaultStyles = { box: { color: 1, border: 2 } };
  skin.styles = { box: { color: 3 } };
  skin.appendStyles({ size: 4 });
  expect(skin.styles).toEqual({ box: { color: 3, border: 2 }, size: 4 });
  skin.revertStyles();
  expect(skin.styles).toEqual({ box: { color: 1, border: 2 } });
});

test("events climb through the containers until a listener answers true", () => {
  const outer = new DataContainer();
  const inner = new DataContainer();
  const caption = new Caption();
  const plain = new Caption();
  outer.addComponent(inner);
  inner.addComponent(caption);
  inner.addChild(plain);
  const heard: unknown[] = [];
  outer.dispatcher.add((event: unknown, origin) => void heard.push(event, origin));
  caption.bubble("tap");
  plain.bubble("lost");
  inner.dispatcher.add((event: unknown) => event === "stopped");
  caption.bubble("stopped");
  expect(heard).toEqual(["tap", caption]);
});

test("containers hear which components come onto the stage and leave it", () => {
  const outer = new DataContainer();
  const caption = new Caption();
  outer.addComponent(caption);
  const heard: unknown[] = [];
  outer.dispatcher.add((event: ComponentEvent, origin) => void heard.push(event, origin), ComponentEvent);
  Lib.display.addChild(outer);
  Lib.display.removeChild(outer);
  const { COMPONENT_ADDED, COMPONENT_REMOVED } = ComponentEvent;
  expect(heard).toEqual([
    COMPONENT_ADDED,
    outer,
    COMPONENT_ADDED,
    caption,
    COMPONENT_REMOVED,
    caption,
    COMPONENT_REMOVED,
    outer,
  ]);
});
