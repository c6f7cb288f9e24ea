import { Query } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { Sitemap } from "store/api/page/Sitemap";
import { StaticPaths } from "store/api/page/StaticPaths";
import type { TPage } from "store/api/page/TPage";
import { LocalStorage } from "zdata/LocalStorage";
import { need } from "zinject/need";
import { HttpLoader } from "zloader/HttpLoader";
import { LoadItemListCommand } from "zxol/catalogue/category/LoadItemListCommand";
import { Config } from "zxol/config/Config";
import { firstPageSize } from "zxol/page/firstPageSize";
import { PageAhead } from "zxol/page/PageAhead";
import { firstLists } from "zxol/page/pageLists";

/** Sends for the lists that a page shows first all together. The page reads them one after another. */
export class ListsAhead extends PageAhead {
  private readonly config = need(Config);
  private readonly sitemap = need(Sitemap);
  private readonly staticPaths = need(StaticPaths);
  /** The queries that home has sent last, under the id of the profile that saw it. */
  private readonly kept = new LocalStorage("zxol.page.ListsAhead", { secret: true });
  /** The sender of those that go out before home has been loaded, and the version that they tell. */
  private readonly early = {};
  private earlyVersion: string | null = null;

  send(page: TPage): void {
    const { ticket } = this.profileModel;
    const queries = firstLists(page).flatMap(({ type, data }) =>
      LoadItemListCommand.queries(data as TCategory, firstPageSize(type!)!, ticket),
    );
    if (page.id === this.sitemap.home?.id) this.keep(queries, ticket.profileId);
    this.sendAll(queries);
  }

  /** Sends for the lists that this profile saw on home last. Called again, it does so anew if the version has changed. */
  sendForHome(): void {
    const { kept, early, config, profileModel, history } = this;
    const { profileId } = profileModel.ticket;
    if (!kept.exists(profileId) || config.appVersion === this.earlyVersion) return;
    this.earlyVersion = config.appVersion;
    HttpLoader.forgetAhead(early);
    const queries = kept.get(profileId) as string[];
    this.sendFrom(
      early,
      queries.map((query) => Query.fromURI(query)),
    );
    history.changed.add(this.forgetHome);
  }

  private keep(queries: readonly Query[], profileId: string): void {
    const { kept } = this;
    kept.clear();
    kept.set(profileId, queries.map(String));
    kept.save();
  }

  /** Drops what nobody took once the user leaves home. The first change of the history may lead there. */
  private readonly forgetHome = () => {
    const { history, staticPaths, early } = this;
    if (history.entry.url.path === staticPaths.defaultStartPath) return;
    history.changed.remove(this.forgetHome);
    HttpLoader.forgetAhead(early);
  };
}
