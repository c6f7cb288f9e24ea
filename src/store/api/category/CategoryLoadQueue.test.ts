import { TDataRequest } from "app/model/TDataRequest";
import { ServiceError } from "app/mvc/ServiceError";
import { CategoryLoadQueue, type CategoryLoadQueueListener } from "store/api/category/CategoryLoadQueue";
import { LoadCategory } from "store/api/category/CategoryRequests";
import { TCategory } from "store/api/category/TCategory";
import { beforeEach, expect, test } from "vitest";
import { Injector } from "zinject/Injector";

let loadCategory: LoadCategory;
let queue: CategoryLoadQueue;
/** What has been asked for, and what the views were told, in order. */
let events: string[];

beforeEach(() => {
  const injector = new Injector();
  injector.mapSingleton(LoadCategory);
  loadCategory = injector.getInstance(LoadCategory);
  queue = injector.instantiate(CategoryLoadQueue);
  events = [];
  loadCategory.add(({ data }) => events.push(`load ${data!.id}`));
});

function ask(id: string, then?: () => void): CategoryLoadQueueListener {
  const told = (how: string) => {
    events.push(`${id} ${how}`);
    then?.();
  };
  const listener = { categoryLoadCompleted: () => told("shown"), categoryLoadFailed: () => told("failed") };
  queue.add(Object.assign(new TDataRequest<TCategory>(), { data: new TCategory(null, id) }), listener);
  return listener;
}

/** Lets the load that runs end well, or badly. */
function end(error?: ServiceError): void {
  const [load] = loadCategory.answers;
  if (error) load!.fail(error);
  else load!.complete(TCategory.NULL);
}

test("loads one category after the other, and tells who asked for it", () => {
  ask("a", () => ask("d"));
  const b = ask("b");
  ask("c");
  queue.remove(b);
  end();
  end(new ServiceError("500", ""));
  expect(events).toEqual(["load a", "a shown", "load c", "c failed", "load d"]);

  queue.cancel();
  expect(loadCategory.answers.size).toBe(0);
  ask("e");
  expect(events.at(-1)).toBe("load e");
});

test("a view that leaves makes room for the next", () => {
  const a = ask("a");
  ask("b");
  queue.remove(a);
  end();
  expect(events).toEqual(["load a", "load b", "b shown"]);
});

test("a load that somebody else cancels is tried once more, and then fails", () => {
  ask("a");
  ask("b");
  loadCategory.cancel();
  loadCategory.cancel();
  expect(events).toEqual(["load a", "load a", "a failed", "load b"]);
});

test("a load that can't begin doesn't hold up the others", () => {
  addEventListener("error", (event) => event.preventDefault(), { once: true });
  loadCategory.addOnce(() => {
    throw new Error("Unsupported");
  });
  ask("a");
  ask("b");
  expect(events).toEqual(["a failed", "load b"]);
});
