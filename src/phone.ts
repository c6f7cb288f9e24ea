import { Handset } from "handset/api/Handset";
import { forBuild } from "ztask/target/Param";

const box = document.createElement("div");
box.style.cssText =
  "position:absolute; inset:25%; background:#c00; color:#fff; font:20px Arial; padding:16px";
box.textContent = forBuild({ phone: "phone", tablet: "tablet" });
document.body.append(box);
Handset.exec(null, null, "HandsetUserAgent", "set", ["Mozilla/5.0 (Mobile; Android 5.1.1; M1) Mobile"]);
Handset.exec(null, null, "HandsetLocalytics", "registerPush", ["000000000000"]);
window.appStarted = true;
