import { Injector } from "zinject/Injector";
import { need } from "zinject/need";
import { IViewContainer } from "zmvc/api/IViewContainer";
import { MediatorBase } from "zmvc/base/MediatorBase";
import { MediatorMap } from "zmvc/base/MediatorMap";

/** Base of the app's mediators. */
export abstract class Mediator<V extends object = object> extends MediatorBase<V> {
  protected readonly injector = need(Injector);
  protected readonly contextView = need(IViewContainer);
  protected readonly mediatorMap = need(MediatorMap);
}
