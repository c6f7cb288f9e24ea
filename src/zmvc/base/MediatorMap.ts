import type { Class, Constructor } from "zcore/Type";
import type { Injector } from "zinject/Injector";
import type { IViewContainer } from "zmvc/api/IViewContainer";
import { ContextError } from "zmvc/base/ContextError";
import type { MediatorBase } from "zmvc/base/MediatorBase";
import { ViewMapBase } from "zmvc/base/ViewMapBase";

interface Mapping {
  readonly mediatorClass: Constructor<MediatorBase>;
  /** The classes by which the mediator can ask for its view. */
  readonly viewTypes: readonly Class[];
  readonly autoCreate: boolean;
  readonly autoRemove: boolean;
}

/** Gives each view that comes onto the display its mediator, for as long as it stays. */
export class MediatorMap extends ViewMapBase {
  private readonly mappings = new Map<Class, Mapping>();
  /** The views that have a mediator, each with the mapping that held when it was made. */
  private readonly mediated = new Map<object, { mediator: MediatorBase; mapping: Mapping | undefined }>();

  constructor(
    contextView: IViewContainer,
    private readonly injector: Injector,
  ) {
    super(contextView);
  }

  /** Serves views of exactly this class. To replace a mapping, unmap the class first. */
  mapView<V extends object>(
    viewClass: Class<V>,
    mediatorClass: Constructor<MediatorBase<V>>,
    viewTypes: readonly Class[] = [viewClass],
    autoCreate = true,
    autoRemove = true,
  ): void {
    if (this.mappings.has(viewClass))
      throw new ContextError(
        `Mediator Class has already been mapped to a View Class in this context - ${mediatorClass.name}`,
      );
    this.mappings.set(viewClass, { mediatorClass, viewTypes, autoCreate, autoRemove });
    this.updateListeners();
    if (autoCreate && classOf(this.contextView) === viewClass) this.createMediator(this.contextView);
  }

  /** Mediators that were made stay until their views leave. */
  unmapView(viewClass: Class): void {
    this.mappings.delete(viewClass);
    this.updateListeners();
  }

  hasMapping(viewClass: Class): boolean {
    return this.mappings.has(viewClass);
  }

  /** The view's mediator, made where it has none yet; null for a view whose class isn't mapped. */
  createMediator(view: object): MediatorBase | null {
    const known = this.retrieveMediator(view);
    const mapping = this.mappings.get(classOf(view));
    if (known || !mapping) return known;
    const injector = this.injector.createChildInjector();
    for (const type of mapping.viewTypes) injector.mapValue(type, view);
    const mediator = injector.instantiate(mapping.mediatorClass);
    this.registerMediator(view, mediator);
    return mediator;
  }

  registerMediator(view: object, mediator: MediatorBase): void {
    this.mediated.set(view, { mediator, mapping: this.mappings.get(classOf(view)) });
    mediator.setViewComponent(view);
    mediator.preRegister();
  }

  retrieveMediator(view: object): MediatorBase | null {
    return this.mediated.get(view)?.mediator ?? null;
  }

  hasMediatorForView(view: object): boolean {
    return this.mediated.has(view);
  }

  hasMediator(mediator: MediatorBase): boolean {
    const view = mediator.getViewComponent();
    return view !== null && this.retrieveMediator(view) === mediator;
  }

  removeMediator(mediator: MediatorBase): MediatorBase | null {
    const view = mediator.getViewComponent();
    return view && this.hasMediator(mediator) ? this.removeMediatorByView(view) : null;
  }

  removeMediatorByView(view: object): MediatorBase | null {
    const mediator = this.retrieveMediator(view);
    if (!mediator) return null;
    this.mediated.delete(view);
    mediator.preRemove();
    mediator.setViewComponent(null);
    return mediator;
  }

  protected get needsViews(): boolean {
    // A mediator must hear when its view leaves, even once the mapping has gone.
    return this.mappings.size > 0 || this.mediated.size > 0;
  }

  protected onViewAdded(view: object): void {
    if (this.mappings.get(classOf(view))?.autoCreate) this.createMediator(view);
  }

  protected onViewRemoved(view: object): void {
    if (this.mediated.get(view)?.mapping?.autoRemove) this.removeMediatorByView(view);
  }
}

function classOf(view: object): Class {
  return view.constructor as Class;
}
