import { StaticPaths } from "store/api/page/StaticPaths";

/** The product's own places. */
export class VantoriStaticPaths extends StaticPaths {
  readonly HELP = "/help";
  readonly HELP_FAQ = "/help/faqs";
  readonly HELP_ABOUT = "/help/about";
  readonly HELP_TERMS = "/help/terms";
  readonly HELP_PRIVACY = "/help/privacy";
  readonly HELP_RATINGS = "/help/ratings";
  readonly HELP_COOKIE = "/help/cookie";
  readonly RECENTLY_WATCHED = "/account/profiles/recent";
  /** Where a profile gets its first PIN. */
  readonly WELCOME = "/account/welcome";
  readonly PLAYBACK_RESTRICTED = "/playback-restricted";
}
