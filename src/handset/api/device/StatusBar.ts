import type { StatusStyle } from "handset/api/device/StatusStyle";
import { Handset } from "handset/api/Handset";

/** The phone's own bar with clock and battery. */
export class StatusBar {
  static overlaysWebView(overlays: boolean): void {
    send("overlaysWebView", [overlays]);
  }

  static setStyle(style: StatusStyle): void {
    switch (style.name) {
      case "ColorByName":
        return send("backgroundColorByName", [style.color]);
      case "ColorByHexString":
        return send("backgroundColorByHexString", [style.color]);
      default:
        return send(`style${style.name}`);
    }
  }

  static show(): void {
    send("show", []);
  }

  static hide(): void {
    send("hide", []);
  }
}

function send(action: string, args?: readonly unknown[]): void {
  Handset.exec(null, null, "StatusBar", action, args);
}
