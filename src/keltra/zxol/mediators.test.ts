import { Context } from "keltra/zxol/Context";
import { TPageEntry } from "store/api/page/TPageEntry";
import { PageEntryType } from "store/api/page/PageEntryType";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { HiddenPageEntryView } from "store/page/entry/common/HiddenPageEntryView";
import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { entryViewOf } from "store/page/entryViews";
import { ApplicationView } from "vantori/app/ApplicationView";
import { afterEach, expect, test, vi } from "vitest";
import { isEnumValue, valuesOf } from "zcore/Enum";
import type { Class, Constructor } from "zcore/Type";
import { Signal } from "zsignal/Signal";
import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

/** The data for views of these classes and their subclasses. All other views begin without data. */
const shown: readonly (readonly [view: Class<DataComponent>, data: unknown])[] = [
  [PageEntryViewBase, new TPageEntry()],
];

/** The app's mediators, whose requests nobody answers. */
class SilentContext extends Context {
  declare readonly tables: StoreRegistrations[];

  protected override add(...tables: readonly StoreRegistrations[]): void {
    super.add(
      ...tables.map(({ commands = [], singletons = [], ...table }) => ({
        ...table,
        singletons: [...singletons, ...commands.map(([signal]) => signal)],
      })),
    );
  }
}

function startedContext(contextView: ApplicationView): SilentContext {
  const context = new SilentContext(contextView);
  context.start();
  return context;
}

const listened = vi.spyOn(Signal.prototype as unknown as { registerListener(): void }, "registerListener");
afterEach(() => listened.mockRestore());

test("a mediator whose view has left listens to nothing any more", () => {
  const contextView = new ApplicationView();
  const context = startedContext(contextView);
  Lib.display.addChild(contextView);

  /** Shows a new view, and takes it away. Counts the listeners left on all signals used meanwhile. */
  const show = (View: Constructor<DataComponent>) => {
    listened.mockClear();
    const view = new View();
    for (const [type, data] of shown) if (view instanceof type) view.data = data;
    contextView.addComponent(view);
    Node.validator.validate();
    const mediator = context.mediatorMap.retrieveMediator(view)!;
    contextView.removeComponent(view);
    Node.validator.validate();
    const signals = new Set(listened.mock.contexts as unknown as Signal[]);
    return { mediator, listeners: new Map([...signals].map((signal) => [signal, signal.numListeners])) };
  };

  const leaks: string[] = [];
  for (const [View] of context.tables.flatMap(({ mediators = [] }) => mediators)) {
    // Only a signal that both views have used outlives them, and could keep a listener of theirs.
    const first = show(View as Constructor<DataComponent>);
    const { mediator, listeners } = show(View as Constructor<DataComponent>);
    for (const [signal, count] of listeners)
      if (count > (first.listeners.get(signal) ?? count))
        leaks.push(`${mediator.constructor.name}: ${nameOf(signal, mediator)}`);
  }
  expect(leaks).toEqual([]);
  Lib.display.removeChild(contextView);
});

test("each kind of page entry that has a view has a mediator to fill it", () => {
  const { mediatorMap } = startedContext(new ApplicationView());
  const isFilled = (view: object): boolean =>
    mediatorMap.hasMapping(view.constructor as Class) ||
    (view instanceof DataContainer && [...view.components].some(isFilled));
  const bare = valuesOf(PageEntryType)
    .filter(isEnumValue)
    .map((type) => entryViewOf(type))
    .filter((View) => View !== HiddenPageEntryView && !isFilled(new View()));
  expect(bare).toEqual([]);
});

/** The path to the signal through the mediator's fields, or else the code of its newest listener. */
function nameOf(signal: Signal, mediator: object): string {
  const ways: [object, string][] = [[mediator, ""]];
  const seen = new Set<unknown>();
  for (const [object, way] of ways) {
    if (object === signal) return way.slice(1);
    if (seen.has(object) || way.split(".").length > 5) continue;
    seen.add(object);
    for (const [name, value] of Object.entries(object))
      if (typeof value === "object" && value !== null) ways.push([value as object, `${way}.${name}`]);
  }
  return String(signal.slots.head?.listener);
}
