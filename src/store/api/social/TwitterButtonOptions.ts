import { enumeration, type EnumOf } from "zcore/Enum";

export const TwitterButtonType = enumeration({ Tweet: null, Follow: null, Hashtag: null, Mention: null });
export type TwitterButtonType = EnumOf<typeof TwitterButtonType>;

/** What a share button is to show, read as the attributes of the network's own widget. */
export class TwitterButtonOptions {
  showCount = false;
  large = false;
  vertical = false;
  showUsername = false;
  tweetText = "";
  hashTag = "";
  username = "";
  viaUsername = "";
  recommendedUsername = "";
  hashTags: readonly string[] = [];

  /** `site` is the network's web address. */
  constructor(
    readonly type: TwitterButtonType,
    private readonly site: string,
  ) {}

  /** The key "textContent" is the element's text, the others are attributes. */
  getOptions(): Map<string, string> {
    const options = new Map<string, string>();
    if (this.large) options.set("data-size", "large");
    if (this.recommendedUsername && this.type !== TwitterButtonType.Follow)
      options.set("data-related", this.recommendedUsername);
    switch (this.type.name) {
      case "Tweet":
        options.set("href", `${this.site}/share`);
        options.set("textContent", "Tweet");
        options.set("class", "twitter-share-button");
        options.set("data-count", this.showCount ? (this.vertical ? "vertical" : "horizontal") : "none");
        if (this.viaUsername) options.set("data-via", this.viaUsername);
        if (this.hashTags.length > 0) options.set("data-hashtags", `#${this.hashTags.join(" #")}`);
        break;
      case "Follow":
        need(this.username, "Twitter Follow Button requires a username");
        options.set("href", `${this.site}/${encodeURIComponent(this.username)}`);
        options.set("textContent", `Tweet ${this.username}`);
        options.set("class", "twitter-follow-button");
        options.set("data-show-count", "false");
        if (!this.showUsername) options.set("data-show-screen-name", "false");
        break;
      case "Hashtag":
        need(this.hashTag, "Twitter Hashtag Button requires a hashTag");
        options.set("href", this.intent("button_hashtag", this.hashTag));
        options.set("textContent", `Tweet #${this.hashTag}`);
        options.set("class", "twitter-hashtag-button");
        break;
      case "Mention":
        need(this.username, "Twitter Mention Button requires a username");
        options.set("href", this.intent("screen_name", this.username));
        options.set("textContent", `Tweet to @${this.username}`);
        options.set("class", "twitter-mention-button");
    }
    return options;
  }

  private intent(key: string, value: string): string {
    const text = this.tweetText ? `&text=${encodeURIComponent(this.tweetText)}` : "";
    return `${this.site}/intent/tweet?${key}=${encodeURIComponent(value)}${text}`;
  }
}

function need(value: string, message: string): void {
  if (!value) throw new Error(message);
}
