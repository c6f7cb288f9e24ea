import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { Icon } from "store/style/Icon";
import { addKeylineHorizontal } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Text } from "zui/display/Text";

const MARGIN = dp(27);
const ARROW = dp(45);

/** A category's title and the number of its items. The title opens a menu if there is one. */
export class CategoryTitleBar extends observed(DataContainer, {
  title: "",
  count: "",
  hasMenu: false,
  hasArrow: false,
  /** Whether the menu is open. */
  open: false,
}) {
  readonly menuButton = this.addComponent(new TouchDataButton(), { left: MARGIN, top: 0, bottom: 0 });
  private readonly info = this.addChild(Texts.h3(new Text()), { right: MARGIN, centerY: 0.5, bold: true });

  constructor() {
    super();
    const { menuButton, info } = this;
    info.bringToFront(); // read after the title
    set<CategoryTitleBar>(this, { left: 0, right: 0, height: dp(50) });
    set(addKeylineHorizontal(this), { left: MARGIN, right: MARGIN, bottom: 0 });
    set(Texts.h1(menuButton.label), { centerY: 0.5 });
    set(menuButton.icon, { centerY: 0.5, size: dp(24), color: 0xffffff });
    for (const text of [menuButton.label, info]) text.whenChanged(["width"], () => this.arrange());
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { menuButton, info, title, count, hasMenu, hasArrow, open } = this;
    const { label, icon } = menuButton;
    if (changed.count) info.value = count;
    if (changed.title || changed.width) {
      label.truncate(title);
      label.autoSize = true; // as long as it has the room
    }
    menuButton.enabled = hasMenu;
    menuButton.role = hasMenu ? "button" : null;
    label.heading = hasMenu ? null : 1;
    menuButton.setAttribute("aria-expanded", hasMenu ? String(open) : null);
    icon.type = open ? Icon.ICON_ANGLE_UP : Icon.ICON_ANGLE_DOWN;
    icon.visible = hasArrow;
    if (changed.width || changed.hasArrow) this.arrange();
  }

  /** A long title leaves the count and the arrow their room. */
  private arrange(): void {
    const { menuButton, info, width, hasArrow } = this;
    const { label, icon } = menuButton;
    const arrow = hasArrow ? ARROW : 0;
    const room = width - 3 * MARGIN - info.width - arrow;
    if (label.width > room && room > 0) set(label, { autoSize: false, width: room });
    icon.x = label.width + Math.round((ARROW - dp(24)) / 2);
    menuButton.width = label.width + arrow;
  }
}
