import { expect, test } from "vitest";
import { enumeration } from "zcore/Enum";
import { Injector } from "zinject/Injector";
import { maybe, need } from "zinject/need";
import { Command } from "zmvc/impl/Command";
import { Context } from "zmvc/impl/Context";
import { ManualRoot } from "zmvc/ManualRoot";
import { Mediator } from "zmvc/impl/Mediator";
import { TriggerCommand } from "zmvc/impl/TriggerCommand";
import { register } from "zmvc/Registrations";
import { Signal0, Signal2 } from "zsignal/Signal";

class Film {}

class Play extends Signal2<Film | null, number> {
  constructor() {
    super(Film, Number);
  }
}

class Stop extends Signal0 {}

const log: unknown[][] = [];

class PlayCommand extends Command {
  private readonly film = maybe(Film);
  private readonly position = need(Number);
  private readonly play = need(Play);
  private readonly stop = need(Stop);

  init(): void {
    if (this.position === 2) this.stop.dispatch();
    if (this.position === 3) throw new Error("No such position");
  }

  execute(): void {
    log.push([this.film, this.position, this.signal === this.play]);
    if (this.position === 1) this.play.dispatch(null, 2);
  }
}

class StopCommand extends Command {
  protected readonly film = maybe(Film);
  protected readonly position = maybe(Number);

  execute(): void {
    log.push([this.film, this.position]);
  }
}

test("each dispatch runs a command with its own values, which nothing else ever gets", () => {
  const { commandMap, injector } = new Context(new ManualRoot());
  const [film, selected] = [new Film(), new Film()];
  injector.mapValue(Film, selected);
  const play = commandMap.mapSignalClass(Play, PlayCommand);
  const stop = commandMap.mapSignalClass(Stop, StopCommand);
  expect(commandMap.mapSignalClass(Play, PlayCommand)).toBe(play);

  play.dispatch(film, 1);
  expect(() => {
    play.dispatch(film, 3);
  }).toThrow("No such position");
  stop.dispatch();
  expect(log.splice(0)).toEqual([
    [film, 1, true],
    [selected, null], // asked for while the next one is built
    [null, 2, true],
    [selected, null],
  ]);
});

test("a mapping for one dispatch ends with it, and a signal with its last command", () => {
  const { commandMap, injector } = new Context(new ManualRoot());
  const stop = commandMap.mapSignalClass(Stop, StopCommand, true);
  stop.dispatch();
  stop.dispatch();
  expect(log.splice(0)).toHaveLength(1);

  commandMap.mapSignal(stop, StopCommand);
  commandMap.unmapSignalClass(Stop, StopCommand);
  expect([stop.numListeners, injector.hasMapping(Stop)]).toEqual([0, false]);
  expect(commandMap.mapSignalClass(Stop, StopCommand)).not.toBe(stop);
});

test("a view has a mediator for as long as it stays", () => {
  const root = new ManualRoot();
  const { mediatorMap } = new Context(root);
  const rings = new Signal0();
  const heard: string[] = [];
  class View {}
  class OtherView extends View {}
  class ViewMediator extends Mediator<View> {
    override onRegister(): void {
      this.mediate(rings.add(() => heard.push(`${this.constructor.name} rings`)));
      heard.push(`${this.view.constructor.name} came`);
    }
    override onRemove(): void {
      super.onRemove();
      heard.push(`${this.view.constructor.name} left`);
    }
  }
  class NewMediator extends ViewMediator {}
  mediatorMap.mapView(View, ViewMediator);
  expect(() => {
    mediatorMap.mapView(View, NewMediator);
  }).toThrow("Mediator Class has already been mapped to a View Class in this context - NewMediator");

  const view = new View();
  root.viewAdded?.(new OtherView());
  root.viewAdded?.(view);
  const first = mediatorMap.retrieveMediator(view);
  mediatorMap.unmapView(View);
  mediatorMap.mapView(View, NewMediator);
  rings.dispatch();
  root.viewRemoved?.(view);
  rings.dispatch();
  root.viewAdded?.(view);
  rings.dispatch();
  expect(heard).toEqual(["View came", "ViewMediator rings", "View left", "View came", "NewMediator rings"]);
  expect(first?.getViewComponent()).toBeNull();
});

test("a mediator whose view leaves during a dispatch hears no more of it", () => {
  const root = new ManualRoot();
  const { mediatorMap } = new Context(root);
  const changed = new Signal0();
  const rows: object[] = [];
  const heard: string[] = [];
  class Row {}
  class RowMediator extends Mediator<Row> {
    override onRegister(): void {
      this.mediate(changed.add(() => heard.push(this.view.constructor.name)));
    }
  }
  mediatorMap.mapView(Row, RowMediator);
  for (let i = 0; i < 2; i++) root.viewAdded?.((rows[i] = new Row()));
  changed.add(() => root.viewRemoved?.(rows[1]!)); // the newest listener comes first
  changed.dispatch();
  expect(heard).toEqual(["Row"]);
});

test("the root view gets its mediator at once", () => {
  const root = new ManualRoot();
  const { mediatorMap } = new Context(root);
  class RootMediator extends Mediator<ManualRoot> {}
  mediatorMap.mapView(ManualRoot, RootMediator);
  expect(mediatorMap.retrieveMediator(root)?.getViewComponent()).toBe(root);
});

test("tables fill a context, and later ones replace what earlier ones mapped", () => {
  const context = new Context(new ManualRoot());
  const { injector, mediatorMap } = context;
  class Shown {}
  class Plain extends Mediator<Shown> {}
  class Fancy extends Mediator<Shown> {}
  class Short extends Film {}
  class NewStopCommand extends StopCommand {
    override execute(): void {
      log.push(["new"]);
    }
  }
  register(context, {
    singletons: [[Film, Short]],
    aliases: [[Shown, Film]],
    commands: [[Stop, StopCommand]],
    mediators: [[Shown, Plain]],
  });
  const stop = injector.getInstance(Stop);
  register(context, { commands: [[Stop, NewStopCommand, StopCommand]], mediators: [[Shown, Fancy]] });
  stop.dispatch();
  expect(log.splice(0)).toEqual([["new"]]);
  expect(injector.getInstance(Stop)).toBe(stop);
  expect(injector.getInstance(Shown)).toBe(injector.getInstance(Film));
  expect(mediatorMap.createMediator(new Shown())).toBeInstanceOf(Fancy);
});

test("injects the views that are mapped by their class or file", () => {
  class View {
    readonly injector = maybe(Injector);
  }
  class Detail extends View {}
  const root = new ManualRoot();
  const { viewMap } = new Context(root);
  const arrive = (view: View) => {
    root.viewAdded?.(view);
    return view.injector instanceof Injector;
  };
  expect(arrive(new View())).toBe(false);
  const views = { View };
  viewMap.mapPackage(views);
  expect([arrive(new View()), arrive(new Detail())]).toEqual([true, false]);
  viewMap.mapType(View);
  expect(arrive(new Detail())).toBe(true);
  viewMap.unmapPackage(views);
  viewMap.unmapType(View);
  expect(arrive(new View())).toBe(false);
});

test("runs commands for texts, values of enumerations and objects", () => {
  const Key = enumeration({ Enter: null, Digit: (digit: number) => ({ digit }) });
  class Log extends TriggerCommand {
    execute(): void {
      log.push([this.trigger]);
      if (this.trigger === "first") this.dispatch("second");
    }
  }
  class LogMore extends Log {}
  const { triggerMap } = new Context(new ManualRoot());
  const [film, other] = [new Film(), new Film()];
  for (const trigger of ["first", "second", Key.Digit(1), Film]) triggerMap.map(trigger, Log);
  triggerMap.map(Key.Digit(1), LogMore);
  triggerMap.mapInstance(film, LogMore);

  for (const trigger of ["first", Key.Enter, Key.Digit(1), Key.Digit(2), other]) triggerMap.dispatch(trigger);
  triggerMap.dispatchInstance(film);
  triggerMap.dispatchInstance(other);
  triggerMap.unmap("first", Log);
  triggerMap.dispatch("first");
  expect(log.splice(0).flat()).toEqual(["first", "second", Key.Digit(1), Key.Digit(1), other, film]);
  expect(() => {
    triggerMap.map(1 as never, Log);
  }).toThrow("Mapping type number is not supported.");
});
