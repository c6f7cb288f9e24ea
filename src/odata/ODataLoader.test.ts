import { JsonTranscoder } from "odata/JsonTranscoder";
import { ODataError } from "odata/ODataError";
import { ODataLoader } from "odata/ODataLoader";
import { expect, test } from "vitest";
import type { LoaderErrorType } from "zloader/LoaderErrorType";
import { ManualHttp } from "zloader/ManualHttp";

function answer(status: number, text: string) {
  const http = new ManualHttp();
  const loader = new ODataLoader("/data", new JsonTranscoder(), http);
  let error: LoaderErrorType | null = null;
  loader.loaded.add(({ type }) => {
    if (type.name === "Fail") error = type.error;
  });
  loader.load();
  http.answer(status, text);
  return { content: loader.content, error: error as LoaderErrorType | null };
}

const list = '{"odata.metadata":"M","odata.count":"2","value":[{"Id":1,"odata.metadata":"E"}]}';
const refusal =
  '{"odata.error":{"code":"4","message":{"lang":"en","value":"Bad"},"validation.errors":[{"Property":"Email"}]}}';

test.each<[number, string, unknown]>([
  [200, list, { __metadata: "M", __count: "2", results: [{ Id: 1, "odata.metadata": "E" }] }],
  [200, '{"value":[1]}', { value: [1] }],
  [200, '{"A":null,"B":[null,{"C":null,"D":0}]}', { B: [null, { D: 0 }] }],
  [200, "null", null],
  [204, "", null],
])("%d %s is read", (status, text, content) => {
  expect(answer(status, text)).toStrictEqual({ content, error: null });
});

test.each([
  [400, refusal],
  [200, `{"odata.metadata":"M","value":[{"Id":1},{"odata.error":{}},${refusal}`],
])("a refusal with status %d is found, also behind the beginning of an answer", (status, text) => {
  const { content, error } = answer(status, text);
  expect(content).toMatchObject({ code: "4", validationErrors: [{ Property: "Email" }] });
  expect(error).toMatchObject({ name: "Data", message: "4:Bad", data: { code: "4", url: "/data" } });
  expect(error?.name === "Data" && error.data).toBeInstanceOf(ODataError);
});

test.each<[number, string, object, unknown]>([
  [200, "", { name: "Data", data: "" }, null],
  [502, "<html>", { name: "IO", message: "Http Error #502" }, null],
  [502, '{"a":1}', { name: "IO", message: "Http Error #502" }, { a: 1 }],
])("%d %j is a failure", (status, text, error, content) => {
  expect(answer(status, text)).toMatchObject({ error, content });
});

test("fields that are null are not sent, entries of a list are", () => {
  const http = new ManualHttp();
  new ODataLoader("/data", new JsonTranscoder(), http).send({
    Id: null,
    Label: "x",
    List: [null, { B: null }],
  });
  expect(http.sent).toEqual([
    {
      method: "POST",
      url: "/data",
      headers: { "Content-Type": "application/json", Accept: "application/json" },
      body: '{"Label":"x","List":[null,{}]}',
    },
  ]);
});
