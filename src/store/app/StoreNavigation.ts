import { AccountModel } from "store/api/account/AccountModel";
import { TProfile } from "store/api/account/profile/TProfile";
import { NavigationModel } from "store/api/app/NavigationModel";
import { NavigationTools } from "store/api/app/NavigationTools";
import type { TLink } from "store/api/item/TLink";
import { Sitemap } from "store/api/page/Sitemap";
import { PageContributorTablet, parentPath } from "store/page/PageContributorTablet";
import { SelectableList } from "zdata/SelectableList";
import { maybe, need } from "zinject/need";
import { Signal0 } from "zsignal/Signal";
import { escapeMarkup } from "zui/display/markup";

/** The menu of the drawer: the way to one's own profile, and the parts of the store. */
export class StoreNavigation {
  readonly menuLinks = new SelectableList<TLink>();
  /** Dispatched when the menu covers other pages than before. */
  readonly changed = new Signal0();

  private readonly accountModel = need(AccountModel);
  private readonly navModel = need(NavigationModel);
  private readonly sitemap = need(Sitemap);
  /** Only on tablets. */
  private readonly pageContributor = maybe(PageContributorTablet);

  /** The profile's first name as the menu shows it. */
  private ownName: string | null = null;

  init(): void {
    this.accountModel.profileActivated.add((profile) => {
      // The menu stays while the profile is being switched, so that the page in view still belongs to it.
      if (profile !== TProfile.PENDING) this.updateLinks();
    });
    this.accountModel.updated.add(() => {
      const { knownProfile } = this.accountModel;
      if (knownProfile && knownProfile.firstName !== this.ownName) this.updateLinks();
    });
    this.navModel.changed.add(() => this.updateLinks());
    this.pageContributor?.parentFound.add(() => this.changed.dispatch());
    this.updateLinks();
  }

  containsPath(path: string): boolean {
    return NavigationTools.containsPath(this.menuLinks, this.normalizePath(path));
  }

  findLinkWithPath(path: string): TLink | null {
    return NavigationTools.findLinkWithPath(this.menuLinks, this.normalizePath(path));
  }

  /** On tablets, turns a category's path into that of the page that lists it, such as all genres. */
  normalizePath(path: string): string {
    const parent = parentPath(path);
    const ref = this.pageContributor && this.sitemap.pageWithPath(parent);
    return ref && this.pageContributor?.multiCatPageMap.has(ref.id) ? parent : path;
  }

  private updateLinks(): void {
    const { account, browse } = this.navModel;
    const profile = this.accountModel.knownProfile;
    this.ownName = profile?.firstName ?? null;
    const links = [...(browse ?? [])];
    const own = account && !account.isEmpty() ? account.get(0) : null;
    if (own && profile) {
      own.title = escapeMarkup(profile.firstName ?? "");
      links.unshift(own);
    }
    this.menuLinks.clear();
    this.menuLinks.addAll(links);
    this.changed.dispatch();
  }
}
