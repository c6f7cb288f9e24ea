import { TDataRequest } from "app/model/TDataRequest";
import { ServiceError } from "app/mvc/ServiceError";
import { CategoryLoadQueue, type CategoryLoadQueueListener } from "store/api/category/CategoryLoadQueue";
import { LoadCategory } from "store/api/category/CategoryRequests";
import { TCategory } from "store/api/category/TCategory";
import { beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { Injector } from "zinject/Injector";

let loadCategory: LoadCategory;
let queue: CategoryLoadQueue;
/** The loads that have begun, and what the views were told, in order. */
let events: string[];

beforeEach(() => {
  const injector = new Injector();
  injector.mapSingleton(LoadCategory);
  loadCategory = injector.getInstance(LoadCategory);
  queue = injector.instantiate(CategoryLoadQueue);
  events = [];
  loadCategory.add(({ data, page }) => events.push(`load ${data!.id}${page || ""}`));
});

const films = new TCategory(null, "films");

function request(data: TCategory, page = 0, force = false): TDataRequest<TCategory> {
  return set(new TDataRequest<TCategory>(), { data, page, force });
}

function view(name: string, then?: () => void): CategoryLoadQueueListener {
  const told = (how: string) => {
    events.push(`${name} ${how}`);
    then?.();
  };
  return {
    categoryLoadCompleted: () => told("shown"),
    categoryLoadFailed: () => told("failed"),
    categoryLoadRetried: () => told("waits again"),
  };
}

function ask(id: string, then?: () => void): CategoryLoadQueueListener {
  const listener = view(id, then);
  queue.add(request(new TCategory(null, id)), listener);
  return listener;
}

/** Completes the running load, or lets it fail. */
function end(error?: ServiceError): void {
  const [load] = loadCategory.answers;
  if (error) load!.fail(error);
  else load!.complete(TCategory.NULL);
}

test("loads one category after the other, and tells the view that asked for it", () => {
  ask("a", () => ask("d"));
  const b = ask("b");
  ask("c");
  queue.remove(b);
  end();
  end(new ServiceError("500", ""));
  expect(events).toEqual(["load a", "a shown", "load c", "c failed", "load d"]);
});

test("views that leave together start no load for one another, and the next view has its turn", async () => {
  const leaving = [ask("a"), ask("b")];
  ask("c");
  for (const view of leaving) queue.remove(view);
  await Promise.resolve();
  end();
  expect(events).toEqual(["load a", "load c", "c shown"]);
});

test("views that ask for the same page share its load, which is cancelled when the last of them leaves", () => {
  const [row, hero, late] = [view("row"), view("hero"), view("late")];
  for (const listener of [row, hero]) queue.add(request(films), listener);
  ask("b");
  queue.add(request(films), late);
  queue.remove(row);
  expect(loadCategory.answers.size).toBe(1);
  end();
  expect(events).toEqual(["load films", "hero shown", "late shown", "load b"]);

  end();
  for (const listener of [row, hero]) queue.add(request(films), listener);
  for (const listener of [row, hero]) queue.remove(listener);
  expect(loadCategory.answers.size).toBe(0);
});

test("a view that is removed by another view's answer hears nothing more", () => {
  const hero = view("hero");
  queue.add(
    request(films),
    view("row", () => queue.remove(hero)),
  );
  queue.add(request(films), hero);
  end();
  expect(events).toEqual(["load films", "row shown"]);
});

test("a forced request doesn't share a load that has already begun", () => {
  queue.add(request(films, 0, true), view("row"));
  queue.add(request(films, 0, true), view("hero"));
  end();
  expect(events).toEqual(["load films", "row shown", "load films"]);
});

test("a view that scrolls on keeps the load that it still wants, and drops the others", () => {
  const grid = view("grid");
  const pages = (...numbers: number[]) => numbers.map((page) => request(films, page));
  queue.replace(pages(1, 2, 3), grid);
  ask("b");
  queue.replace(pages(1, 3, 4), grid);
  expect(loadCategory.answers.size).toBe(1);
  for (let i = 0; i < 4; i++) end();
  expect(events.filter((event) => event.startsWith("load"))).toEqual(
    ["films1", "films3", "b", "films4"].map((what) => `load ${what}`),
  );
  queue.replace(pages(5, 6), grid);
  queue.replace(pages(6), grid);
  expect(events.at(-1)).toBe("load films6");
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

test("failed lists are loaded anew for the views that still show them", () => {
  const [gone] = [ask("a"), ask("b")];
  for (let i = 0; i < 2; i++) end(new ServiceError("", ""));
  queue.remove(gone);
  events = [];
  queue.retry();
  end();
  queue.retry();
  expect(events).toEqual(["b waits again", "load b", "b shown"]);
});

test("a list that was loading when the network was lost has another try", () => {
  ask("a");
  queue.retry();
  for (let i = 0; i < 2; i++) end(new ServiceError("", ""));
  expect(events).toEqual(["load a", "load a", "a failed"]);
});

test("a view that the user has just opened doesn't wait for the page below", () => {
  for (const id of ["a", "b"]) ask(id);
  queue.addFirst(request(films), view("panel"));
  for (let i = 0; i < 2; i++) end();
  expect(events).toEqual(["load a", "a shown", "load films", "panel shown", "load b"]);
});
