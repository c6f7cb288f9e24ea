import { Injector } from "zinject/Injector";
import { IViewContainer } from "zmvc/api/IViewContainer";
import { CommandMap } from "zmvc/base/CommandMap";
import { MediatorMap } from "zmvc/base/MediatorMap";
import { TriggerMap } from "zmvc/base/TriggerMap";
import { ViewMap } from "zmvc/base/ViewMap";

/**
 * Binds a root view to one injector and the maps that serve it. A context is made first and started second:
 * what a subclass adds to the start stands before or after `super.start()`.
 */
export class Context {
  readonly injector = new Injector();
  readonly commandMap = new CommandMap(this.injector);
  readonly mediatorMap: MediatorMap;
  readonly viewMap: ViewMap;
  readonly triggerMap = new TriggerMap(this.injector);

  constructor(readonly contextView: IViewContainer) {
    const { injector } = this;
    this.mediatorMap = new MediatorMap(contextView, injector);
    this.viewMap = new ViewMap(contextView, injector);
    injector.mapValue(Injector, injector);
    injector.mapValue(IViewContainer, contextView);
    injector.mapValue(CommandMap, this.commandMap);
    injector.mapValue(MediatorMap, this.mediatorMap);
    injector.mapValue(ViewMap, this.viewMap);
    injector.mapValue(TriggerMap, this.triggerMap);
  }

  start(): void {}
}
