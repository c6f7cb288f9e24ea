import { ODataService } from "odata/ODataService";
import { entity, Query, quote } from "odata/Query";
import { expect, test } from "vitest";
import { openClient } from "./openClient";

test.each(["law & order", "#1", "50%", "O'Brien", "a+b/c?d=é", "%41\nend"])(
  "%j arrives whole",
  async (text) => {
    const client = openClient();
    const service = client.get(ODataService, "CdnData");
    const filter = `substringof(${quote(text)}, Term)`;
    service.createLoader(Query.on("SearchTerms").filter(filter).parameter("device", text)).load();
    await expect
      .poll(() => client.requests())
      .toMatchObject([{ options: { $filter: filter, device: text } }]);
    service.createLoader(Query.on(entity("Items", text)).about("ChildItems")).load();
    await expect.poll(() => client.log()).toEqual([`GET Items('${text}')/ChildItems`]);
  },
);
