import { Sitemap } from "store/api/page/Sitemap";
import { expect, test } from "vitest";
import { readPages } from "zxol/page/LoadSitemapCommand";

test("a page that can't be read costs none of the others", () => {
  const broken = { Id: "broken", Path: null as never, ChildPages: [{ Id: "below", Path: "/below" }] };
  const pages = readPages({
    Id: "home",
    Path: "/",
    ChildPages: [null as never, broken, { Id: "after", Path: "/{id}" }],
  });
  const sitemap = new Sitemap();
  for (const page of pages) sitemap.add(page);
  expect([...sitemap].map(({ id }) => id)).toEqual(["home", "below", "after"]);
  expect(sitemap.home?.id).toBe("home");
  expect(sitemap.pageWithPath("/below")?.id).toBe("below");
});
