import { expect, test } from "vitest";
import { set } from "zcore/set";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { ComponentPool } from "zui/core/ComponentPool";
import { DataCollection } from "zui/core/DataCollection";
import { DataComponent } from "zui/core/DataComponent";
import { Skin } from "zui/core/Skin";

test("shows an array, and keeps its components for the next", () => {
  const collection = new DataCollection();
  const shown = () => [...collection.components].map((row) => (row as DataComponent).data);
  collection.data = ["a", "b", "c"];
  const first = collection.getComponentAt(0);
  collection.data = ["d"];
  expect(shown()).toEqual(["d"]);
  expect(collection.getComponentAt(0)).toBe(first);
  collection.data = "no array";
  expect(shown()).toEqual(["d"]);
});

test("a factory makes what its class or its function says", () => {
  class Row extends DataComponent {}
  const skin = new Skin();
  const made = new ComponentFactory(Row, () => skin).create("item");
  expect(made).toBeInstanceOf(Row);
  expect(made!.skin).toBe(skin);
  expect(made!.data).toBeNull();

  const factory = new ComponentFactory((item: string) => set(new Row(), { data: item + "!" }));
  expect(factory.create("item")!.data).toBe("item!");
  factory.setDataHandler = (row, item: string) => (row.data = item.length);
  factory.setData(made!, "item");
  expect(made!.data).toBe(4);
  expect(new ComponentFactory().create("item")).toBeNull();
  expect(() => new ComponentPool().create("item")).toThrow("'ComponentPool.getComponentType' must be set");
});
