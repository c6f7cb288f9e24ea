import { Injector } from "zinject/Injector";
import type { Injects } from "zinject/Injects";
import { IViewContainer } from "zmvc/api/IViewContainer";
import { MediatorBase } from "zmvc/base/MediatorBase";
import { MediatorMap } from "zmvc/base/MediatorMap";

/** Base of the app's mediators. */
export abstract class Mediator<V extends object = object> extends MediatorBase<V> {
  /** The context's. */
  injector!: Injector;
  contextView!: IViewContainer;
  mediatorMap!: MediatorMap;

  static inject(): Injects<Mediator> {
    return { injector: Injector, contextView: IViewContainer, mediatorMap: MediatorMap };
  }
}
