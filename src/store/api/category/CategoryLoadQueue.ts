import type { TDataRequest } from "app/model/TDataRequest";
import type { Answer } from "app/mvc/Answer";
import { ServiceError } from "app/mvc/ServiceError";
import { LoadCategory } from "store/api/category/CategoryRequests";
import type { TCategory } from "store/api/category/TCategory";
import { report } from "zcore/report";
import { need } from "zinject/need";

export interface CategoryLoadQueueListener {
  categoryLoadCompleted(category: TCategory): void;
  categoryLoadFailed(error: ServiceError, request: TDataRequest<TCategory>): void;
}

interface Entry {
  readonly request: TDataRequest<TCategory>;
  readonly listener: CategoryLoadQueueListener;
  /** Somebody else has cancelled the load, and it was put in front once more. */
  interrupted: boolean;
}

/** Loads the categories of all views one at a time, in the order in which they were asked for. */
export class CategoryLoadQueue {
  private readonly loadCategory = need(LoadCategory);

  private queue: Entry[] = [];
  private active: Entry | null = null;
  private answer: Answer<TCategory> | null = null;

  add(request: TDataRequest<TCategory>, listener: CategoryLoadQueueListener): void {
    this.queue.push({ request, listener, interrupted: false });
    this.loadNext();
  }

  /** Forgets what the listener has asked for; it hears nothing more. */
  remove(listener: CategoryLoadQueueListener): void {
    this.queue = this.queue.filter((entry) => entry.listener !== listener);
    if (this.active?.listener === listener) this.stop();
    this.loadNext();
  }

  /** Forgets everything, whoever asked for it. */
  cancel(): void {
    this.queue = [];
    this.stop();
  }

  private loadNext(): void {
    if (this.active) return;
    const entry = this.queue.shift();
    if (!entry) return;
    this.active = entry;
    try {
      this.load(entry);
    } catch (error) {
      report(error);
      this.fail(entry, new ServiceError(ServiceError.PROCESSING, "The load could not begin"));
    }
  }

  private load(entry: Entry): void {
    const answer = this.loadCategory.dispatch(entry.request);
    this.answer = answer;
    answer.completed.addOnce((category) => {
      this.end(entry, (listener) => {
        listener.categoryLoadCompleted(category);
      });
    });
    answer.failed.addOnce((error) => {
      this.fail(entry, error);
    });
    answer.cancelled.addOnce(() => {
      this.interrupt(entry);
    });
  }

  /** A listener that throws is reported, and may add and remove: the next load follows all the same. */
  private end(entry: Entry, tell: (listener: CategoryLoadQueueListener) => void): void {
    if (this.active !== entry) return;
    try {
      tell(entry.listener);
    } catch (error) {
      report(error);
    }
    if (this.active === entry) this.active = this.answer = null;
    this.loadNext();
  }

  private fail(entry: Entry, error: ServiceError): void {
    this.end(entry, (listener) => {
      listener.categoryLoadFailed(error, entry.request);
    });
  }

  private interrupt(entry: Entry): void {
    if (this.active !== entry) return;
    if (entry.interrupted) {
      this.fail(entry, new ServiceError(ServiceError.UNKNOWN, "The load was cancelled"));
      return;
    }
    entry.interrupted = true;
    this.active = this.answer = null;
    this.queue.unshift(entry);
    this.loadNext();
  }

  private stop(): void {
    const { answer } = this;
    this.active = this.answer = null;
    answer?.cancel();
  }
}
