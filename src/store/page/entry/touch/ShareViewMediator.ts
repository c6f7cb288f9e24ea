import { FacebookButtonType } from "store/api/social/FacebookButtonOptions";
import { SocialMediaSettings } from "store/api/social/SocialMediaSettings";
import { TwitterButtonType } from "store/api/social/TwitterButtonOptions";
import type { ShareView } from "store/page/entry/touch/ShareView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

/** Offers the networks whose scripts the settings name. */
export class ShareViewMediator extends Mediator<ShareView> {
  private readonly settings = need(SocialMediaSettings);

  override onRegister(): void {
    const { settings } = this;
    const { socialButtons } = this.view;
    const { facebookScript, twitterScript } = settings;
    // The app's own address means nothing to others, so people like the store's page in the network.
    if (facebookScript)
      socialButtons.addLikeButton(
        settings.getFacebookButtonOptions(FacebookButtonType.LikePage),
        facebookScript,
      );
    if (twitterScript)
      socialButtons.addTweetButton(settings.getTwitterButtonOptions(TwitterButtonType.Tweet), twitterScript);
  }
}
