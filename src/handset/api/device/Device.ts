import { PlatformType } from "handset/api/device/PlatformType";
import type { DeviceObject, Platform } from "handset/api/Platform";

/** What the phone says about itself; all of it is missing where the shell says nothing. */
export class Device {
  static readonly PLATFORM_ANDROID = "Android";
  static readonly PLATFORM_BLACKBERRY = "BlackBerry";
  static readonly PLATFORM_IOS = "iOS";
  static readonly PLATFORM_TIZEN = "Tizen";
  static readonly PLATFORM_WEB_OS = "webOS";
  static readonly PLATFORM_WIN_CE = "WinCE";
  static readonly PLATFORM_WIN_32_NT = "Win32NT";
  static readonly PLATFORM_UNKNOWN = "Unknown";

  constructor(private readonly page: Pick<Platform, "device"> = window) {}

  get device(): DeviceObject | undefined {
    return this.page.device;
  }

  get handset(): string | undefined {
    return this.device?.handset;
  }

  get model(): string | undefined {
    return this.device?.model;
  }

  get platform(): string | undefined {
    return this.device?.platform;
  }

  get uuid(): string | undefined {
    return this.device?.uuid;
  }

  get version(): string | undefined {
    return this.device?.version;
  }

  get platformType(): PlatformType {
    return types[this.platform ?? ""] ?? PlatformType.Unknown;
  }
}

const types: Partial<Record<string, PlatformType>> = {
  [Device.PLATFORM_ANDROID]: PlatformType.Android,
  [Device.PLATFORM_BLACKBERRY]: PlatformType.BlackBerry,
  [Device.PLATFORM_IOS]: PlatformType.Ios,
  [Device.PLATFORM_TIZEN]: PlatformType.Tizen,
  [Device.PLATFORM_WEB_OS]: PlatformType.WebOs,
  [Device.PLATFORM_WIN_CE]: PlatformType.WindowsPhone7,
  [Device.PLATFORM_WIN_32_NT]: PlatformType.WindowsPhone8,
};
