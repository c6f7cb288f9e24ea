import type { Results } from "odata/JsonTranscoder";
import { Query } from "odata/Query";
import { App } from "store/api/App";
import { Sitemap } from "store/api/page/Sitemap";
import { TPageRef } from "store/api/page/TPageRef";
import { need } from "zinject/need";
import { JsonLoader } from "zloader/JsonLoader";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { DeviceModel } from "zxol/device/DeviceModel";
import { LaunchParams } from "zxol/util/LaunchParams";
import { readEach } from "zxol/util/readEach";

interface PageNode {
  readonly Id: string;
  readonly Path: string;
  readonly ChildPages?: readonly PageNode[];
}

export class LoadSitemapCommand extends CatalogueCommand<Sitemap> {
  private readonly deviceModel = need(DeviceModel);
  private readonly sitemap = need(Sitemap);

  static query({ deviceType }: DeviceModel): Query {
    return Query.on("SiteMap").parameter("device", deviceType ?? "");
  }

  override execute(): void {
    if (LaunchParams.useStubPages) this.loadFrom(new JsonLoader(`${App.baseUrl}sitemap.json`));
    else this.load(LoadSitemapCommand.query(this.deviceModel));
  }

  /** Reads the site map. A file holds the root page itself, and the service's answer a list of roots. */
  protected override loadCompleted(content: PageNode & Results<PageNode>): void {
    const roots = LaunchParams.useStubPages ? [content] : content.results;
    const pages = roots.flatMap((root) => readPages(root));
    if (!pages.length) throw new Error("The site map has no pages"); // every path would lead to none until a restart
    this.sitemap.clear();
    for (const page of pages) this.sitemap.add(page);
    this.completed(this.sitemap);
  }
}

/** Reads a page and all below it, in the order in which paths are tried. An unreadable page is left out. */
export function readPages(node: PageNode, parent: TPageRef | null = null): TPageRef[] {
  const page = new TPageRef(node, node.Id);
  page.parent = parent;
  const itself = readEach([node], ({ Path }) => Object.assign(page, { path: Path }));
  return [...itself, ...readEach(node.ChildPages ?? [], (child) => readPages(child, page)).flat()];
}
