import { Injector } from "zinject/Injector";
import { need } from "zinject/need";
import { IViewContainer } from "zmvc/api/IViewContainer";
import { CommandMap } from "zmvc/base/CommandMap";
import { MediatorMap } from "zmvc/base/MediatorMap";
import { Signal } from "zsignal/Signal";

/** The work of one dispatch of a signal. */
export abstract class Command {
  protected readonly contextView = need(IViewContainer);
  protected readonly commandMap = need(CommandMap);
  protected readonly injector = need(Injector);
  protected readonly mediatorMap = need(MediatorMap);
  /** The signal that was dispatched. */
  protected readonly signal = need(Signal);

  abstract execute(): void;
}
