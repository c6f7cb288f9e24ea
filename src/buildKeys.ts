/** Filled in by the build tool. */
declare const BUILD_SETTINGS: { gcmSenderId: string; appPackage: string } | undefined;

/**
 * `typeof` is needed because reading an undeclared name would throw. The fallback has both fields,
 * so that the exports below can read them without a build tool.
 */
const settings = typeof BUILD_SETTINGS === "undefined" ? { gcmSenderId: "", appPackage: "" } : BUILD_SETTINGS;

export const AppSecretHockeyAppAndroid = "";
export const LocalyticsIdentifierAndroid = "";
export const AppSecretHockeyAppIos = "";
export const AppIdentifierHockeyAppIos = "";
export const IosAppId = "";
export const AppIdentifierHockeyAppAndroid = "";
export const GcmSenderId = settings.gcmSenderId;
export const LocalyticsIdentifierIos = "";
export const AppPackage = settings.appPackage;
