import "compat";
import { BuildConstants } from "BuildConstants";
import { DeviceKind } from "DeviceKind";
import { Device } from "plugin/deviceinfo/Device";
import { Localytics } from "plugin/localytics/Localytics";
import { UserAgent } from "plugin/useragent/UserAgent";
import { forBuild } from "ztask/target/Param";

const box = document.createElement("div");
box.style.cssText =
  "position:absolute; inset:25%; background:#c00; color:#fff; font:20px Arial; padding:16px";
box.textContent = forBuild({ phone: "phone", tablet: "tablet" });
document.body.append(box);
Device.isTablet((isTablet) => {
  DeviceKind.isTablet = isTablet;
  UserAgent.set(
    () => Localytics.registerPush(BuildConstants.GcmSenderId),
    "Mozilla/5.0 (Mobile; Android 5.1.1; M1) Mobile",
  );
});
window.appStarted = true;
