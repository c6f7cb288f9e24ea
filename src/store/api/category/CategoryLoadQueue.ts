import type { TDataRequest } from "app/model/TDataRequest";
import type { Answer } from "app/mvc/Answer";
import { ServiceError } from "app/mvc/ServiceError";
import { LoadCategory } from "store/api/category/CategoryRequests";
import type { TCategory } from "store/api/category/TCategory";
import { report } from "zcore/report";
import { need } from "zinject/need";

type CategoryRequest = TDataRequest<TCategory>;

/** Hears the end of each load that it has asked for, with its own request. */
export interface CategoryLoadQueueListener {
  categoryLoadCompleted(category: TCategory, request: CategoryRequest): void;
  categoryLoadFailed(error: ServiceError, request: CategoryRequest): void;
}

interface Ask {
  readonly request: CategoryRequest;
  readonly listener: CategoryLoadQueueListener;
}

interface Load {
  readonly request: CategoryRequest;
  /** All who have asked for it. */
  asks: Ask[];
  /** Somebody else has cancelled the load, and it was put in front once more. */
  interrupted: boolean;
  /** The network was gone while it was under way: should it fail, that says little. */
  doubtful?: boolean;
}

/**
 * Loads the categories of all views one at a time, in the order in which they were asked for. Who asks for a page
 * that is due already shares its load.
 */
export class CategoryLoadQueue {
  private readonly loadCategory = need(LoadCategory);

  private queue: Load[] = [];
  private active: Load | null = null;
  private answer: Answer<TCategory> | null = null;
  /** Lists that could not begin, while somebody shows that. */
  private failed: Ask[] = [];

  add(request: CategoryRequest, listener: CategoryLoadQueueListener): void {
    this.enter({ request, listener });
    this.loadNext();
  }

  /** For what the user has just opened above a page that may still be filling. */
  addFirst(request: CategoryRequest, listener: CategoryLoadQueueListener): void {
    this.queue.unshift({ request, asks: [{ request, listener }], interrupted: false });
    this.loadNext();
  }

  /** Loads anew the lists that failed, where their views are still there. */
  retry(): void {
    if (this.active) this.active.doubtful = true;
    for (const ask of this.failed.splice(0)) this.enter(ask);
    this.loadNext();
  }

  /** Forgets what the listener has asked for; it hears nothing more. */
  remove(listener: CategoryLoadQueueListener): void {
    this.replace([], listener);
  }

  /** The listener wants these pages now, and no others: what it has asked for before and still wants goes on. */
  replace(requests: readonly CategoryRequest[], listener: CategoryLoadQueueListener): void {
    const wanted = new Set(requests);
    const isWanted = (ask: Ask) => {
      if (ask.listener !== listener) return true;
      const same = [...wanted].find((request) => serves(ask.request, request));
      return same !== undefined && wanted.delete(same);
    };
    for (const load of this.active ? [this.active, ...this.queue] : this.queue)
      load.asks = load.asks.filter(isWanted);
    this.failed = this.failed.filter((ask) => ask.listener !== listener);
    for (const request of wanted) this.enter({ request, listener });
    this.queue = this.queue.filter(({ asks }) => asks.length > 0);
    if (this.active?.asks.length === 0) this.stop();
    if (requests.length > 0) this.loadNext();
    // Views leave together: what the others have asked for would only begin to be cancelled.
    else queueMicrotask(() => this.loadNext());
  }

  private enter(ask: Ask): void {
    const { active, queue } = this;
    const due = queue.find(({ request }) => serves(request, ask.request));
    // What has to be loaded anew isn't served by a load that began before.
    const running = this.answer && !ask.request.force && active && serves(active.request, ask.request);
    if (running) active.asks.push(ask);
    else if (due) due.asks.push(ask);
    else queue.push({ request: ask.request, asks: [ask], interrupted: false });
  }

  private loadNext(): void {
    if (this.active) return;
    const load = this.queue.shift();
    if (!load) return;
    this.active = load;
    try {
      this.load(load);
    } catch (error) {
      report(error);
      this.fail(load, new ServiceError(ServiceError.PROCESSING, "The load could not begin"));
    }
  }

  private load(load: Load): void {
    const answer = this.loadCategory.dispatch(load.request);
    this.answer = answer;
    answer.completed.addOnce((category) =>
      this.end(load, ({ listener, request }) => listener.categoryLoadCompleted(category, request)),
    );
    answer.failed.addOnce((error) => this.fail(load, error));
    answer.cancelled.addOnce(() => this.interrupt(load));
  }

  /** A listener that throws is reported, and may add and remove: the next load follows all the same. */
  private end(load: Load, tell: (ask: Ask) => void): void {
    if (this.active !== load) return;
    this.answer = null;
    for (let ask = load.asks.shift(); ask; ask = load.asks.shift()) {
      try {
        tell(ask);
      } catch (error) {
        report(error);
      }
    }
    if (this.active === load) this.active = null;
    this.loadNext();
  }

  private fail(load: Load, error: ServiceError): void {
    if (load.doubtful && this.active === load) {
      load.doubtful = false;
      this.loadAgain(load);
      return;
    }
    this.end(load, (ask) => {
      ask.listener.categoryLoadFailed(error, ask.request);
      if (ask.request.page === 0) this.failed.push(ask);
    });
  }

  private interrupt(load: Load): void {
    if (this.active !== load) return;
    if (load.interrupted) {
      this.fail(load, new ServiceError(ServiceError.UNKNOWN, "The load was cancelled"));
      return;
    }
    load.interrupted = true;
    this.loadAgain(load);
  }

  private loadAgain(load: Load): void {
    this.active = this.answer = null;
    this.queue.unshift(load);
    this.loadNext();
  }

  private stop(): void {
    const { answer } = this;
    this.active = this.answer = null;
    answer?.cancel();
  }
}

/** Whether the answer to one request is one to the other as well. */
function serves(request: CategoryRequest, other: CategoryRequest): boolean {
  return (
    request.data === other.data &&
    request.page === other.page &&
    request.pageSize === other.pageSize &&
    request.force === other.force
  );
}
