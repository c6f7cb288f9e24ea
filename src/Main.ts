import { BuildConstants } from "BuildConstants";
import { DeviceKind } from "DeviceKind";
import { Device as Phone } from "handset/api/device/Device";
import { Context } from "keltra/zxol/Context";
import { FetchAhead } from "keltra/zxol/startup/FetchAhead";
import { loadFonts } from "loadFonts";
import { Device } from "plugin/deviceinfo/Device";
import { Localytics } from "plugin/localytics/Localytics";
import { ScreenOrientation } from "plugin/screenorientation/ScreenOrientation";
import { UserAgent } from "plugin/useragent/UserAgent";
import { ApplicationView } from "vantori/app/ApplicationView";
import { BrowserPrinter } from "zconsole/BrowserPrinter";
import { Console } from "zconsole/Console";
import { isDevelopment } from "ztask/target/Param";
import { AssetDisplay } from "zui/display/AssetDisplay";
import "zui/display/DisplayRoot";
import { Input } from "zui/event/Input";
import { InputMode } from "zui/event/InputMode";
import { Lib } from "zui/Lib";

/** Starts the app once the phone is ready, even if plug-ins fail or pictures are missing. */
export class Main {
  private readonly reported = new Set<string>();

  static main(): void {
    new Main();
  }

  constructor() {
    if (isDevelopment) Console.addPrinter(new BrowserPrinter());
    window.addEventListener("error", ({ message }) => this.showError(message));
    document.addEventListener("deviceready", () => this.detectDevice(), { once: true });
  }

  /** Shows each message once: a fault in every frame would open the box again and again. */
  private showError(message: string): void {
    if (this.reported.has(message)) return;
    this.reported.add(message);
    alert(`Oops, sorry an error occured : ${message}\n`);
  }

  private detectDevice(): void {
    Device.isTablet((isTablet) => {
      DeviceKind.isTablet = isTablet;
      UserAgent.set(() => this.prepareDevice(), userAgent());
    });
  }

  private prepareDevice(): void {
    Localytics.registerPush(BuildConstants.GcmSenderId);
    if (!DeviceKind.isTablet) ScreenOrientation.lock("portrait");
    Input.setMode(InputMode.TOUCH);
    const view = new ApplicationView();
    const context = new Context(view);
    loadAssets("common", () => loadAssets("theme", () => this.showApplication(view, context)));
    context.start();
    context.injector.instantiate(FetchAhead).begin();
  }

  private showApplication(view: ApplicationView, context: Context): void {
    void loadFonts();
    context.show();
    Lib.display.addChild(view);
  }
}

/** What servers are told of the device. The boot loader knows this form. */
function userAgent(): string {
  const { platform, version, model } = new Phone();
  const kind = DeviceKind.isTablet ? "Tablet" : "Mobile";
  return `Mozilla/5.0 (${kind}; ${platform} ${version}; ${model}) ${kind}`;
}

function loadAssets(manifest: string, next: () => void): void {
  AssetDisplay.library.load(manifest).loaded.add(({ type }) => {
    if (type.name === "Complete" || type.name === "Fail") next();
  });
}
