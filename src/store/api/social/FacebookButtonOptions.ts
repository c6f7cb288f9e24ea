import { enumeration, type EnumOf } from "zcore/Enum";

export const FacebookButtonType = enumeration({ Like: null, LikePage: null, Follow: null, Send: null });
export type FacebookButtonType = EnumOf<typeof FacebookButtonType>;

const CLASS_NAMES = { Like: "fb-like", LikePage: "fb-like", Follow: "fb-follow", Send: "fb-send" };

/** What a share button is to show, read as the attributes of the network's own widget. */
export class FacebookButtonOptions {
  appId = "";
  /** The current page, when empty. */
  url = "";
  standard = false;
  vertical = false;
  showFaces = false;
  showSend = false;
  darkTheme = false;
  width: number | null = null;

  constructor(readonly type: FacebookButtonType) {}

  getOptions(): Map<string, string> {
    this.url ||= location.href;
    const options = new Map([["appId", this.appId]]);
    if (this.width !== null) options.set("data-width", String(this.width));
    if (this.darkTheme) options.set("data-colorscheme", "dark");
    options.set("data-layout", this.standard ? "standard" : this.vertical ? "box_count" : "button_count");
    options.set("data-href", this.url);
    options.set("class", CLASS_NAMES[this.type.name]);
    if (this.type.name !== "Send") options.set("data-show-faces", String(this.showFaces));
    if (this.type.name.startsWith("Like")) options.set("data-send", String(this.showSend));
    return options;
  }
}
