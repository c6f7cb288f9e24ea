import { StackModel } from "app/model/StackModel";
import { StateEntity } from "app/model/StateEntity";
import { ViewEntity } from "app/model/ViewEntity";
import { expect, test, vi } from "vitest";
import { enumeration } from "zcore/Enum";
import { DataComponent } from "zui/core/DataComponent";

const [a, b, c] = ["a", "b", "c"].map((id) => new StateEntity(id)) as [StateEntity, StateEntity, StateEntity];

test.each([
  { from: [], move: "popTo", to: a, left: [], events: [] },
  { from: [a, b], move: "reset", to: c, left: [c], events: ["Remove a,b", "Add c"] },
  { from: [a, b], move: "reset", to: a, left: [a], events: ["Remove b"] },
  { from: [a, b], move: "reset", to: b, left: [a, b], events: [] },
  { from: [a, b, c], move: "moveTo", to: a, left: [a], events: ["Remove b,c"] },
  { from: [a], move: "moveTo", to: b, left: [a, b], events: ["Add b"] },
] as const)("$move on $from.length", ({ from, move, to, left, events }) => {
  const model = new StackModel<StateEntity>();
  for (const entity of from) model.push(entity);
  const heard: string[] = [];
  model.stack.changed.add(({ type }) =>
    heard.push(`${type.name} ${type.values.map((entity) => (entity as StateEntity).id).join()}`),
  );
  model[move](to);
  expect([model.stack.toArray(), heard]).toEqual([left, events]);
  expect(model.active).toBe(left.at(-1) ?? null);
});

test("refuses to go back to a missing entity, and to register an id twice", () => {
  const model = new StackModel<StateEntity>();
  model.push(a);
  model.pop();
  model.pop();
  model.push(a);
  expect(() => model.popTo(b)).toThrow("Type not in stack [b]");
  model.register(a);
  expect(() => model.register(new StateEntity("a"))).toThrow("Type already registered [a]");
  model.register(new StateEntity("a"), true);
  expect(model.get("a")).not.toBe(a);
});

test("gives each use its own copy of an entity that is no singleton, with its own state", () => {
  const Kind = enumeration({ Page: null, Start: null });
  const model = new StackModel<ViewEntity>();
  const page = new ViewEntity(Kind.Page, DataComponent, false);
  page.data = { id: 1 };
  model.register(page);
  model.register(new ViewEntity(Kind.Start, DataComponent));

  const copy = model.get(Kind.Page)!;
  copy.state.data = "scrolled";
  expect(copy).toMatchObject({ id: "Page", view: DataComponent, data: { id: 1 } });
  expect(model.get("Page")).not.toBe(copy);
  expect(model.get("Page")!.hasState()).toBe(false);
  expect(model.get(Kind.Start)).toBe(model.get("Start"));
});

test("clears the state of entities that leave", () => {
  const model = new StackModel<StateEntity>();
  model.autoClearPoppedState();
  const destroy = vi.fn();
  Object.assign(a.state, { data: 1, destroy });
  model.push(a);
  model.push(b);
  expect(a.state.data).toBe(1);
  model.stack.clear();
  expect([a.state.data, destroy.mock.calls.length]).toEqual([undefined, 1]);
});
