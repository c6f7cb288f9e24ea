import "../src/handset/api/Platform";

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
