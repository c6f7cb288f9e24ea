import type { ActionHandler } from "store/api/app/action/ActionHandlers";
import { History } from "store/api/app/history/History";
import { PageGuard } from "store/api/page/PageGuard";
import { PageRouter } from "store/api/page/PageRouter";
import { StaticPathResolver } from "store/api/page/StaticPathResolver";
import { StaticPaths } from "store/api/page/StaticPaths";
import type { TAction } from "store/api/TAction";
import { isOf, type EnumOf } from "zcore/Enum";
import { need } from "zinject/need";

/** Turns the actions of one enumeration into moves through the history, and so captures them. */
export abstract class ActionInterceptorBase<E extends object> implements ActionHandler {
  protected readonly history = need(History);
  protected readonly pathResolver = need(StaticPathResolver);
  protected readonly pageGuard = need(PageGuard);
  protected readonly staticPaths = need(StaticPaths);
  private readonly pageRouter = need(PageRouter);

  protected intercepted = false;

  constructor(private readonly actionType: E) {}

  canHandle({ type }: TAction): boolean {
    return isOf(this.actionType, type);
  }

  handle(action: TAction): void {
    if (!isOf(this.actionType, action.type)) return;
    this.intercepted = false;
    this.intercept(action.type);
    action.captured = this.intercepted;
  }

  protected abstract intercept(action: EnumOf<E>): void;

  /** Goes to the page of an item, a person or an item's sub-page. */
  protected pushData(data: unknown): void {
    this.pushPath(this.pathResolver.resolve(data));
  }

  /**
   * Captures the action in any case, and returns whether it has led to another page. A link to the current page loads
   * again what has failed there.
   */
  protected pushPath(path: string | null, context: unknown = null): boolean {
    this.intercepted = true;
    if (path === null) return false;
    const isNew = this.shouldPushPath(path);
    if (isNew) this.history.push(path, "", { context });
    else this.pageRouter.retry();
    return isNew;
  }

  /** Refuses a path that shows the current page, also by a redirect. Before a sign-in the redirect isn't known yet. */
  protected shouldPushPath(path: string): boolean {
    const { history, pageGuard } = this;
    const place = pageGuard.requiresLogin(path) ? path : pageGuard.verifyPath(path);
    return history.length === 0 || !history.entry.equals(place);
  }

  protected go(delta: number): void {
    this.intercepted = true;
    this.history.go(delta);
  }
}
