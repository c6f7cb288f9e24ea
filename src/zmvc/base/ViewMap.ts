import type { Class } from "zcore/Type";
import type { Injector } from "zinject/Injector";
import type { IViewContainer } from "zmvc/api/IViewContainer";
import { ViewMapBase } from "zmvc/base/ViewMapBase";

/** The classes of a file, as `import * as views` gives them. */
type Package = Readonly<Record<string, unknown>>;

/** Injects views as they come onto the display, each once. */
export class ViewMap extends ViewMapBase {
  private readonly mappedPackages = new Set<Package>();
  private readonly mappedTypes = new Set<Class>();

  constructor(
    contextView: IViewContainer,
    private readonly injector: Injector,
  ) {
    super(contextView);
  }

  /** Serves views of exactly the package's classes. */
  mapPackage(views: Package): void {
    this.mappedPackages.add(views);
    this.updateListeners();
  }

  unmapPackage(views: Package): void {
    this.mappedPackages.delete(views);
    this.updateListeners();
  }

  hasPackage(views: Package): boolean {
    return this.mappedPackages.has(views);
  }

  /** Serves views of this class and of those that extend it. */
  mapType(type: Class): void {
    this.mappedTypes.add(type);
    this.updateListeners();
    if (this.contextView instanceof type) this.injector.injectInto(this.contextView);
  }

  unmapType(type: Class): void {
    this.mappedTypes.delete(type);
    this.updateListeners();
  }

  hasType(type: Class): boolean {
    return this.mappedTypes.has(type);
  }

  protected get needsViews(): boolean {
    return this.mappedPackages.size + this.mappedTypes.size > 0;
  }

  protected onViewAdded(view: object): void {
    const mapped =
      [...this.mappedTypes].some((type) => view instanceof type) ||
      [...this.mappedPackages].some((views) => Object.values(views).includes(view.constructor));
    if (mapped) this.injector.injectInto(view);
  }

  protected onViewRemoved(): void {}
}
