import { dp } from "app/style/Styles";
import type { FacebookButtonOptions } from "store/api/social/FacebookButtonOptions";
import type { TwitterButtonOptions } from "store/api/social/TwitterButtonOptions";
import { FacebookButton, TwitterButton } from "store/view/social/SocialButton";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";

/** The widgets of social networks beside each other, one of each. */
export class SocialMediaButtons extends DataContainer {
  private like: FacebookButton | null = null;
  private tweet: TwitterButton | null = null;

  constructor() {
    super();
    set<SocialMediaButtons>(this, { height: dp(40), resizeX: true });
    set(this.layout, { vertical: false, spacingX: 1, enabled: true });
  }

  /** `script` is the address of the network's own script. */
  addLikeButton(options: FacebookButtonOptions, script: string): void {
    this.like ??= this.addComponent(new FacebookButton(script), { data: options });
  }

  addTweetButton(options: TwitterButtonOptions, script: string): void {
    options.showCount = true;
    this.tweet ??= this.addComponent(new TwitterButton(script), { data: options });
  }
}
