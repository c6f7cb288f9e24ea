import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { ScreenModel } from "app/screen/ScreenModel";
import { NetworkState } from "handset/api/connection/NetworkState";
import { HandsetAction } from "handset/api/HandsetAction";
import { Context } from "keltra/zxol/Context";
import { App } from "store/api/App";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { History } from "store/api/app/history/History";
import { ShowCurrentPage } from "store/api/page/PageRequests";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { ScreenType } from "store/view/screen/ScreenType";
import { ApplicationView } from "vantori/app/ApplicationView";
import { afterEach, beforeEach, expect, test } from "vitest";
import type { Class, Constructor } from "zcore/Type";
import { Dependency } from "zinject/need";
import { Signal } from "zsignal/Signal";
import "zui/display/DisplayRoot";

class OpenContext extends Context {
  declare readonly tables: StoreRegistrations[];
}

let context: OpenContext;
const get = <T>(type: Class<T>) => context.injector.getInstance(type);

beforeEach(() => {
  context = new OpenContext(new ApplicationView());
  context.start();
  context.show();
  App.hasLaunched = true;
});
afterEach(() => {
  App.hasLaunched = false;
});

test("begins with the start-up screen", () => {
  expect(get(ScreenModel).active?.type).toBe(ScreenType.Startup);
});

test("every registered class finds its dependencies", () => {
  const { injector, tables } = context;
  const missing: string[] = [];
  const check = (type: Constructor, dispatched: readonly unknown[] = []) => {
    const known = [...dispatched, Signal, String, Array];
    for (const [field, need] of Object.entries(new type() as object))
      if (need instanceof Dependency && need.required && !known.includes(need.token))
        if (!injector.hasMapping(need.token, need.name)) missing.push(`${type.name}.${field}`);
  };
  for (const { singletons, commands, mediators, handlers, interceptors } of tables) {
    for (const row of singletons ?? []) check(typeof row === "function" ? row : row[1]);
    for (const [signal, command] of commands ?? []) check(command, new signal().valueClasses);
    for (const [, mediator] of mediators ?? []) check(mediator);
    for (const type of [...(handlers ?? []), ...(interceptors ?? [])]) check(type);
  }
  expect(missing).toEqual([]);
});

test("a change of the history asks for its page before anybody else hears of it", () => {
  const heard: string[] = [];
  get(History).changed.add(() => void heard.push("history"));
  get(ShowCurrentPage).add(() => void heard.push("page"));
  get(History).push("/movies");
  expect(heard).toEqual(["page", "history"]);
});

test.each([
  ["vantori://catalogue/show/12?offerId=3", "/catalogue/show/12?offerId=3"],
  ["vantori:///movies", "/movies"],
  ["vantori://", "/"],
  ["vantori:////evil.example/movies", "/evil.example/movies"],
  ["vantori://\\\\evil.example", "/evil.example"],
])("the link %s opens a page of the app", (url, path) => {
  get(TriggerAction).dispatch(HandsetAction.LaunchUrlChanged(url));
  expect(get(History).entry.url.toString()).toBe(path);
});

test.each([
  ["vantori://movie/1003", "one step in the history", 1],
  ["vantori://confirm-account?Token=a.b", "two steps in the history", 2],
])("the link %s, followed twice, is %s", (url, _, stops) => {
  const history = get(History);
  history.push("/movies");
  const { length } = history;
  for (let i = 0; i < 2; i++) get(TriggerAction).dispatch(HandsetAction.LaunchUrlChanged(url));
  expect(history.length - length).toBe(stops);
});

test("says that there is no network until there is one, then asks for the page again", () => {
  const { stack } = get(AlertModel);
  const titles = () => [...stack].map(({ title }) => title);
  let asked = 0;
  get(ShowCurrentPage).add(() => void asked++);
  const changeTo = (state: NetworkState) => get(TriggerAction).dispatch(HandsetAction.NetworkChanged(state));

  changeTo(NetworkState.None);
  changeTo(NetworkState.None);
  expect(titles()).toEqual(["No Network Connection"]);
  stack.pop();
  expect(titles()).toEqual(["No Network Connection"]);
  get(AlertModel).raise(new Alert(null, { title: "Something failed" }));
  expect(titles()).toEqual(["Something failed", "No Network Connection"]);
  get(TriggerAction).dispatch(HandsetAction.BackButtonPressed);
  expect(titles()).toEqual(["Something failed", "No Network Connection", "Confirm Exit"]);
  changeTo(NetworkState.Wifi);
  expect([titles(), asked]).toEqual([["Something failed", "Confirm Exit"], 1]);
});
