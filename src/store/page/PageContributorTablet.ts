import type { ActionSequence } from "app/mvc/ActionSequence";
import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import { LoadPage } from "store/api/page/PageRequests";
import { PageContributor } from "store/api/page/PageRouter";
import { Sitemap } from "store/api/page/Sitemap";
import { StaticPaths } from "store/api/page/StaticPaths";
import type { TPage } from "store/api/page/TPage";
import { need } from "zinject/need";
import { Signal0 } from "zsignal/Signal";

const parents = ["MultiCategory", "AccountLibrary", "AccountProfileBookmarks"];

/** Tells each category the page that lists it with its siblings, for the menu in its title. */
export class PageContributorTablet extends PageContributor {
  /** The pages of categories seen so far, by their ids. */
  readonly multiCatPageMap = new Map<string, TPage>();
  /** Dispatched when such a page has come, maybe after the category that it lists. */
  readonly parentFound = new Signal0();

  /** The ids of the pages seen so far that list no categories, such as a person's. */
  private readonly otherPages = new Set<string>();

  private readonly sitemap = need(Sitemap);
  private readonly loadPage = need(LoadPage);
  private readonly staticPaths = need(StaticPaths);
  private readonly cleared = need(ProfileSessionCleared);

  init(): void {
    this.cleared.add(() => this.multiCatPageMap.clear());
  }

  override contribute(page: TPage, sequence: ActionSequence): void {
    if (page.type.name === "MultiCategory") this.multiCatPageMap.set(page.id, page);
    if (!parents.includes(page.type.name)) this.otherPages.add(page.id);
    if (page.type.name === "SingleCategory") this.findParentPage(page, sequence);
  }

  /** Finds the page that lists the category. Only an empty category waits for it, to know whether it is listed. */
  private findParentPage(page: TPage, sequence: ActionSequence): void {
    const path = page.url?.path ?? "";
    const ref = this.sitemap.pageWithPath(parentPath(path));
    if (!ref || this.otherPages.has(ref.id)) return;
    const known = this.multiCatPageMap.get(ref.id);
    if (known && !path.startsWith(this.staticPaths.ACCOUNT_BOOKMARKS)) {
      page.parent = known;
      return;
    }
    const load = () => {
      const answer = this.loadPage.dispatch(ref);
      answer.completed.addOnce((parent) => this.parentPageLoaded(page, parent));
      return answer;
    };
    if (page.entries.isEmpty()) sequence.add("Load Parent Page", load);
    else load().ignoreFailure();
  }

  private parentPageLoaded(page: TPage, parent: TPage): void {
    if (!parents.includes(parent.type.name)) return;
    this.multiCatPageMap.set(parent.id, parent);
    page.parent = parent;
    this.parentFound.dispatch();
  }
}

/** "/tv-genres" for "/tv-genres/horror"; "" at the top. */
export const parentPath = (path: string) => path.slice(0, Math.max(0, path.lastIndexOf("/")));
