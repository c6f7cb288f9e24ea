import type { DeviceType, SiteMapNode } from "../contract";

const page = (Id: string, Path: string, ...ChildPages: SiteMapNode[]): SiteMapNode => ({
  Id,
  Path,
  ...(ChildPages.length && { ChildPages }),
});

const itemPages = (kind: string, ...parts: string[]) =>
  page(
    `detail-${kind}`,
    `/${kind}/{id}`,
    ...parts.map((part) => page(`${kind}-${part}`, `/${kind}/{id}/${part}`)),
  );

/** Every page there is. The first pattern that fits a path wins, so plain paths stand before open ones. */
export function siteMap(device: DeviceType): SiteMapNode {
  return page(
    "home",
    "/",
    page(`${device}-simulcasts`, "/simulcasts"),
    page("most-popular", "/most-popular"),
    page("most-recent", "/most-recent"),
    page(`${device}-expiring-soon`, "/expiring-soon"),
    page("tv-genres", "/tv-genres", page("tv-genre", "/tv-genres/{genre}")),
    page("tv-shows", "/tv-shows"),
    page("movies", "/movies"),
    page("movie-genre-index", "/movie-genre", page("movie-genre", "/movie-genre/{genre}")),
    page("every-entry", "/every-entry"),
    page("ten-shelves", "/ten-shelves"),
    page("slide-show", "/slide-show"),
    page("list", "/list/{id}"),
    page("name", "/name/{id}", page("name-works", "/name/{id}/works")),
    itemPages("movie", "cast", "trailers", "recommended", "checkout"),
    itemPages("show", "recommended", "checkout"),
    itemPages("season", "recommended", "checkout"),
    itemPages("episode", "cast", "trailers", "recommended", "checkout"),
    itemPages("trailer"),
    itemPages("link"),
    page("watch", "/watch/{id}"),
    page("search", "/search"),
    page(
      "help",
      "/help",
      page("help-faqs", "/help/faqs"),
      page("help-about", "/help/about"),
      page("help-terms", "/help/terms"),
      page("help-privacy", "/help/privacy"),
      page("help-ratings", "/help/ratings"),
      page("help-cookie", "/help/cookie"),
      page("help-house-style", "/help/house-style"),
    ),
    page("about-terms", "/about/terms"),
    page("refund-policy", "/refund-policy"),
    page("register", "/register"),
    page("confirm-account", "/confirm-account"),
    page("reset-password", "/reset-password"),
    page("playback-restricted", "/playback-restricted"),
    page(
      "account",
      "/account",
      page("account-welcome", "/account/welcome"),
      page("account-settings", "/account/settings"),
      page("account-billing", "/account/billing"),
      page("account-edit", "/account/edit"),
      page(
        "account-library",
        "/account/library",
        page("account-library-movies", "/account/library/movies"),
        page("account-library-shows", "/account/library/shows"),
      ),
      page("account-change-password", "/account/change-password"),
      page("account-add-card", "/account/add-card"),
      page("account-add-credit", "/account/add-credit"),
      page("account-parental-controls", "/account/parental-controls"),
      page(
        "account-profiles",
        "/account/profiles",
        page(
          "account-profile-bookmarks",
          "/account/profiles/bookmarks",
          page("account-bookmarks-movies", "/account/profiles/bookmarks/movies"),
          page("account-bookmarks-shows", "/account/profiles/bookmarks/shows"),
          page("account-bookmarks-episodes", "/account/profiles/bookmarks/episodes"),
        ),
        page("account-profile-recent", "/account/profiles/recent"),
        page("account-profile-watched", "/account/profiles/watched"),
        page("account-profile-change-pin", "/account/profiles/change-pin"),
        page("account-profile-reset-pin", "/account/profiles/reset-pin"),
        page("account-profile-new", "/account/profiles/new"),
        page("account-profile-edit", "/account/profiles/edit"),
        page("account-profile-redeem-voucher", "/account/profiles/redeem-voucher"),
      ),
    ),
  );
}
