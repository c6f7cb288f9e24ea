import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { TLink } from "store/api/item/TLink";
import { BRAND } from "store/style/Colors";
import { Icon } from "store/style/Icon";

const glyphs = new Map([
  ["twitter", Icon.ICON_TWITTER],
  ["facebook", Icon.ICON_FACEBOOK],
  ["google", Icon.ICON_GOOGLE_PLUS],
  ["youtube", Icon.ICON_YOUTUBE],
]);

/** Leads to the store's page in a social network, which the link's id names. */
export class SocialLinkButton extends TouchDataButton {
  declare data: TLink | null;

  constructor() {
    super();
    this.width = this.height = dp(24);
  }

  protected override updateData(link: TLink): void {
    super.updateData(link);
    this.icon.type = glyphs.get(link.id.toLowerCase()) ?? Icon.ICON_SHARE;
    this.ariaLabel = link.title;
  }

  protected override drawPressed(): void {
    this.icon.color = BRAND;
  }

  protected override drawDefault(): void {
    this.icon.color = 0xffffff;
  }
}
