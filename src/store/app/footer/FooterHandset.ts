import { dp } from "app/style/Styles";
import type { TLink } from "store/api/item/TLink";
import { SocialLinkButton } from "store/app/footer/SocialLinkButton";
import { barHeight } from "store/style/barHeight";
import { BRAND, GROUND } from "store/style/Colors";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import type { SelectableList } from "zdata/SelectableList";
import { forBuild } from "ztask/target/Param";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataCollection } from "zui/core/DataCollection";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const SPACING = dp(forBuild({ phone: 34, tablet: 32 }));
const MARGIN = dp(17);

/** The bar at the end of what a layer scrolls: a line of text, and where the menu has them, social links. */
export class FooterHandset extends DataContainer {
  declare data: SelectableList<TLink> | null;
  readonly title = this.addChild(Texts.white(Texts.small(new Text())), { centerX: 0.5, centerY: 0.5 });
  private readonly socialLinks = new DataCollection();

  constructor() {
    super();
    set<FooterHandset>(this, { left: 0, right: 0, height: barHeight, fill: new Color(GROUND) });
    this.role = "contentinfo";
    this.addChild(new Rectangle(), { left: 0, right: 0, height: dp(4), fill: new Color(BRAND) });

    const { socialLinks } = this;
    socialLinks.factory = new ComponentFactory(SocialLinkButton);
    set(socialLinks.layout, { vertical: false, spacingX: SPACING });
    socialLinks.scroller.enabled = false;
    const y = Math.trunc((this.height - dp(24)) / 2) + dp(4);
    this.addComponent(socialLinks, { right: MARGIN, y, height: dp(24), resizeX: true });
  }

  /** The links are those of the menu's first group. They and the text share the bar. */
  protected override updateData(menu: SelectableList<TLink>): void {
    const links = menu.isEmpty() ? [] : [...(menu.first.childItems ?? [])];
    this.socialLinks.data = links;
    set(this.title, links.length > 0 ? { centerX: null, left: MARGIN } : { centerX: 0.5, left: null });
  }
}
