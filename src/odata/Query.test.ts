import { entity, Query, quote } from "odata/Query";
import { expect, test } from "vitest";

const terms = Query.on("SearchTerms").top(20).orderBy("termType, relevance desc, term");

test.each<[Query, string]>([
  [new Query(), ""],
  [terms, "/SearchTerms?$top=20&$orderby=TermType,Relevance desc,Term asc"],
  [Query.on("Items").orderBy("metadata.releaseYear DESC"), "/Items?$orderby=Metadata/ReleaseYear DESC"],
  [
    Query.on("Items").top(0).skip(-5).select("id, trailers.images.id"),
    "/Items?$select=Id,Trailers/Images/Id",
  ],
  [Query.on("Items").filter("a").inlineCount().filter("b"), "/Items?$filter=b&$inlinecount=allpages"],
  [Query.on("Items").about("Nested").count(), "/Items/Nested/$count"],
  [
    Query.on("Items").parameter("list", "a b&c").parameter("subscriptions"),
    "/Items?list=a%20b%26c&subscriptions",
  ],
  [Query.on("SmilFile").parameter("itemId", quote("12")), "/SmilFile?itemId='12'"],
])("%#: %s", (query, text) => {
  expect(String(query)).toBe(text);
});

test("ids and texts from outside can't change the query", () => {
  const id = "O'Hara')/Checkout?x=#1";
  expect(String(Query.on(entity("Items", id)))).toBe("/Items('O''Hara'')%2FCheckout%3Fx%3D%231')");
  const filter = Query.on("Items").filter(`Title eq ${quote("50% of O'Brien & Söhne+\n#1")}`);
  expect(String(filter)).toBe("/Items?$filter=Title eq '50%25 of O''Brien %26 Söhne%2B%0A%231'");
});

test("reads an address, and writes it as it was", () => {
  const path = `/${entity("A", "x/y")}/B?$top=5&$filter=T eq '%26'&x=a%20b&flag`;
  expect(String(Query.fromURI(`https://host:81${path}`))).toBe(path);
  expect(String(Query.fromURI(path).top(7))).toBe(path.replace("5", "7"));
});
