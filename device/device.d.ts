import "../src/handset/api/Platform";

declare module "../src/handset/api/Platform" {
  interface HandsetRuntime {
    /** Called by the script half of a plug-in, with its module's name. */
    define?: (id: string, factory: () => unknown) => void;
    /** Loads a plug-in's script half. */
    load?: (id: string) => Promise<unknown>;
  }
}

declare global {
  /** A call of the app to a plug-in. */
  interface DeviceCall {
    service: string;
    action: string;
    args: readonly unknown[];
  }

  interface Window {
    /** Every call since the page was loaded. */
    deviceCalls: DeviceCall[];
    /** The page's hook for a URL that opens the app. */
    handleOpenURL?: (url: string) => void;
  }
}
