import { dp } from "app/style/Styles";
import type { TProfile } from "store/api/account/profile/TProfile";
import { GROUND } from "store/style/Colors";
import { PanelOverlayView } from "store/view/overlay/PanelOverlayView";
import { addKeylineHorizontal } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { ImageIcon } from "vantori/view/ImageIcon";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

const WIDEST = dp(835);
const SIDE = dp(118);

/** A panel of the account on tablets: a heading, such as the profile's name, above the panel's content. */
export class TitledOverlayViewBase extends PanelOverlayView {
  protected readonly content = new DataContainer();
  private readonly heading = Texts.h1(new Text());

  constructor() {
    super(WIDEST);
    this.fill = new Color(GROUND, 0.95);
    const { content } = this;
    this.addComponent(content, { left: 0, right: 0, resizeY: true });
    set(content.layout, { enabled: true });
    content.whenChanged(["height"], () => (this.height = content.height));
    const header = content.addComponent(new DataContainer(), { left: 0, right: 0, height: dp(125) });
    header.addChild(new ImageIcon("", dp(58)), { x: dp(35), y: dp(35) }).setImageURI("user.png");
    header.addChild(Texts.skew(this.heading, false), { left: SIDE, right: SIDE, y: dp(48), heading: 1 });
    set(addKeylineHorizontal(header), { top: null, bottom: dp(20), left: SIDE, right: SIDE });
  }

  set headingText(text: string) {
    this.heading.truncate(escapeMarkup(text));
  }

  setActiveProfile(profile: TProfile | null, _isPrimary: boolean): void {
    this.headingText = profile?.firstName ?? "";
  }
}
