/** Filled in by the build tool. */
declare const BUILD_SETTINGS: { gcmSenderId: string; appPackage: string } | undefined;

const settings = typeof BUILD_SETTINGS === "undefined" ? { gcmSenderId: "", appPackage: "" } : BUILD_SETTINGS;

/** The build's keys. Those of the native plug-ins stay with the plug-ins. */
export const BuildConstants = {
  AppSecretHockeyAppAndroid: "",
  LocalyticsIdentifierAndroid: "",
  AppSecretHockeyAppIos: "",
  AppIdentifierHockeyAppIos: "",
  IosAppId: "",
  AppIdentifierHockeyAppAndroid: "",
  GcmSenderId: settings.gcmSenderId,
  LocalyticsIdentifierIos: "",
  AppPackage: settings.appPackage,
};
