import { Injector } from "zinject/Injector";
import type { Injects } from "zinject/Injects";
import { IViewContainer } from "zmvc/api/IViewContainer";
import { CommandMap } from "zmvc/base/CommandMap";
import { MediatorMap } from "zmvc/base/MediatorMap";
import { Signal } from "zsignal/Signal";

/** The work of one dispatch of a signal. */
export abstract class Command {
  contextView!: IViewContainer;
  commandMap!: CommandMap;
  injector!: Injector;
  mediatorMap!: MediatorMap;
  /** The signal that was dispatched. */
  signal!: Signal;

  static inject(): Injects<Command> {
    return {
      contextView: IViewContainer,
      commandMap: CommandMap,
      injector: Injector,
      mediatorMap: MediatorMap,
      signal: Signal,
    };
  }

  abstract execute(): void;
}
