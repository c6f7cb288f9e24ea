import type { Alert } from "app/alert/Alert";
import { AlertView } from "app/alert/AlertView";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { NavigationAction } from "store/api/app/NavigationAction";
import { TAction } from "store/api/TAction";
import { Icon } from "store/style/Icon";
import { Texts } from "vantori/style/Texts";
import { ImageIcon } from "vantori/view/ImageIcon";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";
import type { Display } from "zui/display/Display";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const size = forBuild({ phone: { width: 300, height: 300 }, tablet: { width: 330, height: 356 } });
const AVATAR = dp(67);
/** The space below the body. */
export const SPACE = dp(25);

/** A card in the middle of the screen: an avatar that looks over its edge, a title, a body, and a close button. */
export class AlertViewBaseTouch extends AlertView {
  protected readonly title = new Text();
  protected readonly body = new DataContainer();
  protected readonly closeButton = new TouchDataButton();

  /** Creates a card of at least `leastHeight`, and higher if its body needs it. */
  constructor(
    width = dp(size.width),
    private readonly leastHeight = dp(size.height),
  ) {
    super();
    const { title, body, closeButton } = this;
    this.width = width;
    this.height = leastHeight;
    this.centerX = this.centerY = 0.5;

    const top = Math.ceil(AVATAR / 2);
    this.addChild(new Rectangle(), { all: 0, top, fill: new Color(0xebebeb, 0.8) });
    this.addChild(new ImageIcon("", AVATAR), { centerX: 0.5 }).setImageURI("user.png");

    Texts.black(Texts.h1(title));
    this.addChild(title, { left: dp(24), right: dp(24), y: dp(69), align: "center", heading: 1 });
    title.whenChanged(["height"], () => (body.y = title.y + title.height + dp(21)));

    this.addComponent(body, { x: dp(50), y: dp(90), width: width - dp(100), resizeY: true });
    set(body.layout, { enabled: true, spacing: dp(16) });
    body.whenChanged(["y", "height"], () => this.resizeToBody());

    closeButton.data = TAction.as(NavigationAction.Back);
    set(closeButton.icon, { type: Icon.ICON_CLOSE_THIN, centerX: 0.5, centerY: 0.4 });
    this.addComponent(closeButton, { y: top, width: dp(42), height: dp(42), ariaLabel: "Close" });
  }

  close(): void {
    this.data?.close?.();
  }

  /** Keeps the close button above all other components. */
  override addComponentAt(component: DataComponent, index: number): void {
    const top = component === this.closeButton ? -1 : this.getComponentIndex(this.closeButton);
    super.addComponentAt(component, top < 0 ? index : Math.min(index, top));
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.requiresExplicitClose) {
      if (this.requiresExplicitClose) this.removeComponent(this.closeButton);
      else this.addComponent(this.closeButton);
    }
    if (changed.width || changed.x) this.placeCloseButton();
  }

  /** Lets an alert that is higher than the screen begin at the screen's top. */
  protected override constrain(parent: Display): void {
    super.constrain(parent);
    this.y = Math.max(0, this.y);
  }

  protected override updateData(alert: Alert): void {
    super.updateData(alert);
    this.showTitle(alert.title);
  }

  protected showTitle(title: string): void {
    this.ariaLabel = title;
    this.title.truncate(title, 2);
  }

  protected resizeToBody(): void {
    this.height = Math.max(this.leastHeight, this.body.y + this.body.height + SPACE);
  }

  /** Places the close button beside the card, or without room in the card's corner. */
  private placeCloseButton(): void {
    const { closeButton, width, x } = this;
    const room = (this.parent?.width ?? 0) - x - width - dp(32);
    const inside = room < closeButton.width;
    closeButton.icon.size = dp(inside ? 16 : 32);
    closeButton.icon.color = inside ? 0x333333 : 0xffffff;
    closeButton.x = inside ? width - closeButton.width : width;
  }
}
