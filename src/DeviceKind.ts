/** What the app runs on, once the phone has said so. */
export const DeviceKind = { isTablet: false };
