import { LetterToken } from "store/api/account/LetterToken";
import { History } from "store/api/app/history/History";
import { HistoryNative } from "store/api/app/history/HistoryNative";
import { StaticPaths } from "store/api/page/StaticPaths";
import { expect, test } from "vitest";
import { Injector } from "zinject/Injector";

test("Back doesn't lead to the page of a used letter, also after the user has left it", () => {
  const injector = new Injector();
  const history = new HistoryNative();
  injector.mapValue(History, history);
  injector.mapSingleton(StaticPaths);
  const letterToken = injector.instantiate(LetterToken);
  for (const path of ["/movies", "/confirm-account?Token=a.b.c"]) history.push(path, "", { page: path });
  expect(letterToken.value).toBe("a.b.c");
  history.push("/shows");
  letterToken.forget("a.b.c");
  history.back();
  expect([String(history.entry), history.entry.state.data, letterToken.value]).toEqual(["/", {}, null]);
});
