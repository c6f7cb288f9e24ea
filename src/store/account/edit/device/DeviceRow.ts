import { dp } from "app/style/Styles";
import { deviceAsset } from "store/account/edit/device/deviceAsset";
import type { TDevice } from "store/api/device/TDevice";
import { Texts } from "vantori/style/Texts";
import { DataContainer } from "zui/core/DataContainer";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

/** The width of the column with the picture. */
export const COLUMN = dp(100);
/** Where the texts beside the picture begin. */
export const TEXT = dp(120);

/** A device with its picture and its name. */
export class DeviceRow extends DataContainer {
  protected readonly title = this.addChild(Texts.h3(new Text()), { left: TEXT, right: TEXT, y: dp(16) });
  protected readonly current = this.addChild(Texts.sized(Texts.h4(new Text()), dp(12)));
  private readonly picture = this.addChild(new AssetDisplay(), { y: dp(18) });

  constructor() {
    super();
    this.left = this.right = 0;
    this.role = "group";
    const { current } = this;
    current.autoSize = false;
    current.color = 0x3fbf2b;
    current.value = "CURRENT DEVICE";
  }

  protected showDevice({ title, type }: TDevice): void {
    const { picture } = this;
    this.ariaLabel = title;
    this.title.truncate(escapeMarkup(title ?? ""));
    picture.setURI("sprites.png", deviceAsset(type));
    picture.x = Math.round((COLUMN - picture.width) / 2);
  }
}
