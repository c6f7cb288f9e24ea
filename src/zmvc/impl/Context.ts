import { Injector } from "zinject/Injector";
import { IViewContainer } from "zmvc/api/IViewContainer";
import { CommandMap } from "zmvc/base/CommandMap";
import { MediatorMap } from "zmvc/base/MediatorMap";

/**
 * Binds a root view to one injector and the maps that serve it. A context is made first and started second:
 * what a subclass adds to the start stands before or after `super.start()`.
 */
export class Context {
  readonly injector = new Injector();
  readonly commandMap = new CommandMap(this.injector);
  readonly mediatorMap: MediatorMap;

  constructor(readonly contextView: IViewContainer) {
    const { injector } = this;
    this.mediatorMap = new MediatorMap(contextView, injector);
    injector.mapValue(Injector, injector);
    injector.mapValue(IViewContainer, contextView);
    injector.mapValue(CommandMap, this.commandMap);
    injector.mapValue(MediatorMap, this.mediatorMap);
  }

  start(): void {}
}
