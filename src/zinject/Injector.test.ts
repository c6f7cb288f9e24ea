import { expect, test } from "vitest";
import { Injector } from "zinject/Injector";
import { maybe, need } from "zinject/need";

class Title {
  constructor(readonly text = "") {}
}

class Film {
  readonly title = maybe(Title);
  readonly original = maybe(Title, "original");
  readonly shelf = need(Shelf);
  seen: unknown[] = [];

  init(): void {
    this.seen.push(this.title?.text, this.original?.text, this.shelf instanceof Shelf);
  }
}

class Shelf {
  readonly film: Film = need(Film);
}

class Series extends Film {
  readonly season = need(Number);
}

test("fills all fields, those of the bases too, before `init` runs", () => {
  const injector = new Injector();
  injector.mapValue(Title, new Title("Title"));
  injector.mapValue(Number as never, 3);
  injector.mapSingleton(Shelf);
  injector.mapSingleton(Film);
  const series = injector.instantiate(Series);
  expect([series.season, series.seen]).toEqual([3, ["Title", undefined, true]]);
  injector.injectInto(series);
  expect(series.seen).toHaveLength(3);
});

test("two singletons that need each other are made once each", () => {
  const injector = new Injector();
  injector.mapSingleton(Shelf);
  injector.mapSingleton(Film);
  const film = injector.getInstance(Film);
  expect([film.shelf.film, injector.getInstance(Shelf)]).toEqual([film, film.shelf]);
  expect(injector.instantiate(Film)).not.toBe(film);
});

test("a child's rules hold for what it makes, but for nothing that outlives it", () => {
  const injector = new Injector();
  injector.mapValue(Title, new Title("parent's"));
  injector.mapSingleton(Shelf);
  injector.mapClass(Film, Series);
  const child = injector.createChildInjector();
  child.mapValue(Title, new Title("child's"));
  const film = child.getInstance(Film);
  expect(film).toBeInstanceOf(Series);
  expect([film.title?.text, film.shelf.film.title?.text]).toEqual(["child's", "parent's"]);
});

test("says which rule is missing", () => {
  const injector = new Injector();
  injector.mapValue(Title, new Title());
  const child = injector.createChildInjector();
  expect(() => injector.getInstance(Title, "original")).toThrow(
    'Error while getting mapping response: No mapping defined for class Title, named "original"',
  );
  expect(() => injector.unmap(Film)).toThrow(
    'Error while removing an injector mapping: No mapping defined for class Film, named ""',
  );
  child.mapValue(Title, new Title("own"));
  child.unmap(Title);
  child.unmap(Title);
  expect([child.hasMapping(Title), injector.hasMapping(Title)]).toEqual([true, true]);
  injector.unmap(Title);
  injector.unmap(Title);
  expect(() => injector.getInstance(Title)).toThrow("No mapping defined");
});
