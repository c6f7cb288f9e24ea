import { afterEach, beforeEach, expect, test } from "vitest";
import { isEnumValue } from "zcore/Enum";
import { ManualClock } from "zcore/util/ManualClock";
import { Timer } from "zcore/util/Timer";
import { HttpLoader } from "zloader/HttpLoader";
import { ImageLoader } from "zloader/ImageLoader";
import { JsonLoader } from "zloader/JsonLoader";
import type { Loader } from "zloader/Loader";
import { LoaderErrorType } from "zloader/LoaderErrorType";
import { ManualHttp } from "zloader/ManualHttp";
import { XmlLoader } from "zloader/XmlLoader";

let clock: ManualClock;
let http: ManualHttp;

beforeEach(() => {
  Timer.clock = clock = new ManualClock();
  http = new ManualHttp();
});
afterEach(() => {
  Timer.clock = window;
});

/** The events of a loader as texts, a failure with its kind and message. */
function follow(loader: Loader): string[] {
  const log: string[] = [];
  loader.loaded.add(({ type }) => {
    log.push(type.name === "Fail" ? `${type.error.name}: ${type.error.message}` : type.name);
  });
  return log;
}

test.each<[number, string, string, string | null]>([
  [200, "text", "Complete", "text"],
  [204, "", "Complete", ""],
  [404, "Not here", "IO: Http Error #404", "Not here"],
  [0, "packaged", "Complete", "packaged"],
  [0, "", "IO: Failed to connect or resolve host", null],
  [12007, "", "IO: Unknown host", null],
])("status %d with %j", (status, text, end, content) => {
  const loader = new HttpLoader("/file", http);
  const log = follow(loader);
  loader.load();
  loader.load();
  http.answer(status, text);
  expect(log).toEqual(["Start", end]);
  expect(loader.content).toBe(content);
  expect([http.sent.length, loader.loading]).toEqual([1, false]);
});

test("the content type follows from the body, unless it was set before", () => {
  const loader = new HttpLoader("/post", http);
  const log = follow(loader);
  const types = [{ a: 1 }, "text"].map((data) => {
    loader.send(data);
    return http.sent.at(-1);
  });
  expect(types).toMatchObject([
    { method: "POST", headers: { "Content-Type": "application/json" }, body: '{"a":1}' },
    { headers: { "Content-Type": "application/json" }, body: "text" },
  ]);
  expect(log).toEqual(["Start", "Cancel", "Start"]);

  const documents = ["42", "abc", new DOMParser().parseFromString("<a/>", "text/xml")];
  const fresh = documents.map((data) => {
    new HttpLoader("/post", http).send(data);
    return http.sent.at(-1)?.headers["Content-Type"];
  });
  expect(fresh).toEqual(["application/json", "application/octet-stream", "application/xml"]);
});

test.each([true, false])(
  "a request sent ahead answers the next loader that sends the same (answered by then: %s)",
  async (early) => {
    new HttpLoader("/page", http).sendAhead();
    if (early) http.answer(200, "Hello");
    const asked = ["/other", "/page", "/page"].map((url) => {
      const own = new ManualHttp();
      const loader = new HttpLoader(url, own);
      loader.load();
      return { loader, own };
    });
    if (!early) http.answer(200, "Hello");
    await Promise.resolve();
    expect(asked.map(({ loader, own }) => [own.sent.length, loader.content])).toEqual([
      [1, null],
      [0, "Hello"],
      [1, null],
    ]);
  },
);

test("a request that was sent ahead and found no connection or no service is sent again, a refused one isn't", () => {
  for (const status of [0, 503, 404]) {
    const early = new ManualHttp();
    new HttpLoader(`/${status}`, early).sendAhead();
    early.answer(status, "");
    new HttpLoader(`/${status}`, http).load();
  }
  expect(http.sent.map(({ url }) => url)).toEqual(["/0", "/503"]);
});

test("a sender drops and ends only the requests that it has sent ahead itself, and a retry all", () => {
  const [startUp, page] = [{}, {}];
  const send = (url: string, sender: object) => {
    const request = new ManualHttp();
    new HttpLoader(url, request).sendAhead(null, sender);
    return request;
  };
  const abandoned = send("/settings", startUp);
  const wanted = send("/list", page);
  HttpLoader.forgetAhead(startUp);
  expect([abandoned.readyState, wanted.readyState]).toEqual([XMLHttpRequest.DONE, XMLHttpRequest.OPENED]);

  for (const url of ["/settings", "/list"]) new HttpLoader(url, http).load();
  expect(http.sent.map(({ url }) => url)).toEqual(["/settings"]);

  const late = send("/list", page);
  HttpLoader.forgetAll();
  expect(late.readyState).toBe(XMLHttpRequest.DONE);
});

test("another address cancels the load, and a late answer is ignored", () => {
  const loader = new HttpLoader("/one", http);
  const log = follow(loader);
  loader.load();
  loader.url = "/one";
  loader.url = "/two";
  http.answer(200, "late");
  expect([log, loader.content]).toEqual([["Start", "Cancel"], null]);
  expect(() => {
    new HttpLoader().load();
  }).toThrow("No url defined for Loader");
});

test("a request is given up when no answer comes, a change later than a read", () => {
  const sent = (override: string | null) => {
    const request = new ManualHttp();
    const loader = new HttpLoader("/slow", request);
    if (override) loader.headers.set("X-HTTP-Method-Override", override);
    const log = follow(loader);
    if (override) loader.send({});
    else loader.load();
    return { request, log };
  };
  const [get, read, write] = [sent(null), sent("GET"), sent("MERGE")];
  clock.advance(29_000);
  get.request.dispatchEvent(new Event("progress"));
  clock.advance(29_000);
  expect([get.log.length, read.log.at(-1)]).toEqual([1, "IO: Failed to connect or resolve host"]);
  clock.advance(1000);
  expect(get.log.at(-1)).toBe("IO: Failed to connect or resolve host");
  expect(write.log).toEqual(["Start"]);
  clock.advance(1000);
  expect(write.log.at(-1)).toBe("IO: Failed to connect or resolve host");
});

const noFilm = () => {
  // oxlint-disable-next-line typescript/only-throw-error -- it names the kind of failure
  throw LoaderErrorType.Data("No film", 7);
};
const broken = () => {
  throw new Error("Broken");
};

test.each<[string, string, (() => string) | null, unknown]>([
  ["a document", '{"a":1}', null, { a: 1 }],
  ["what is made of it", "{}", () => "film", "film"],
  ["a text that is none", "", null, LoaderErrorType.Format("Unexpected end of JSON input")],
  ["a refused document", "{}", noFilm, LoaderErrorType.Data("No film", 7)],
  ["a fault while reading", "{}", broken, LoaderErrorType.Data("Broken", "{}")],
])("JSON: %s", (_, text, parseData, expected) => {
  const loader = new JsonLoader("/json", http);
  loader.parseData = parseData;
  let error: LoaderErrorType | null = null;
  loader.loaded.add(({ type }) => {
    if (type.name === "Fail") error = type.error;
  });
  loader.load();
  http.answer(200, text);
  if (isEnumValue(expected)) expect(error).toEqual(expected);
  else expect(loader.content).toEqual(expected);
});

test("XML that is cut off is a failure", () => {
  const loader = new XmlLoader("/xml", http);
  const log = follow(loader);
  loader.load();
  http.answer(200, "<a><b/></a>");
  expect((loader.content as Document).documentElement.children).toHaveLength(1);
  loader.load();
  http.answer(200, "<a><b/>");
  expect(log.at(-1)).toMatch(/^Format: /);
});

const picture = (width: number) => {
  const canvas = Object.assign(document.createElement("canvas"), { width, height: 1 });
  return canvas.toDataURL();
};

test("a picture is loaded when there is something to show", async () => {
  const loader = new ImageLoader(picture(3));
  loader.image = new Image();
  const widths: (number | undefined)[] = [];
  const ended = () =>
    new Promise<string>((resolve) => {
      loader.loaded.add(({ type }) => {
        if (type.name === "Complete") widths.push(loader.content?.naturalWidth);
        if (type.name === "Complete" || type.name === "Fail") resolve(type.name);
      });
      loader.load();
    });
  expect(await ended()).toBe("Complete");
  loader.url = picture(5);
  expect(await ended()).toBe("Complete");
  expect(widths.at(-1)).toBe(5);
  loader.url = "data:image/png;base64,AAAA";
  expect(await ended()).toBe("Fail");

  loader.load();
  loader.cancel();
  expect([loader.content, loader.image.src]).toEqual([null, ""]);
});
