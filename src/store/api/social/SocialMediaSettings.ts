import { FacebookButtonOptions, FacebookButtonType } from "store/api/social/FacebookButtonOptions";
import { TwitterButtonOptions, TwitterButtonType } from "store/api/social/TwitterButtonOptions";

/** The product's presence in the social networks; the configuration fills it. */
export class SocialMediaSettings {
  facebookSite = "https://www.facebook.com";
  facebookUsername = "";
  facebookAppId = "";
  twitterSite = "https://twitter.com";
  twitterUsername = "";
  twitterRelatedUsernames: readonly string[] = [];
  /** Without "#". */
  hashTags: readonly string[] = [];
  /** The networks' own scripts. Without one the network has no button. */
  facebookScript = "";
  twitterScript = "";

  getTwitterButtonOptions(type: TwitterButtonType): TwitterButtonOptions {
    const options = new TwitterButtonOptions(type, this.twitterSite);
    switch (type) {
      case TwitterButtonType.Tweet:
        options.viaUsername = options.recommendedUsername = this.twitterUsername;
        options.hashTags = this.hashTags;
        break;
      case TwitterButtonType.Hashtag:
        options.hashTag = this.hashTags[0] ?? "";
        break;
      case TwitterButtonType.Mention:
        options.username = options.recommendedUsername = this.twitterUsername;
        break;
      default:
        options.username = this.twitterUsername;
    }
    return options;
  }

  getFacebookButtonOptions(type: FacebookButtonType): FacebookButtonOptions {
    const options = new FacebookButtonOptions(type);
    options.appId = this.facebookAppId;
    if (type === FacebookButtonType.LikePage || type === FacebookButtonType.Follow)
      options.url = `${this.facebookSite}/${encodeURIComponent(this.facebookUsername)}`;
    return options;
  }
}
