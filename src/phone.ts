import { forBuild } from "ztask/target/Param";

const box = document.createElement("div");
box.style.cssText =
  "position:absolute; inset:25%; background:#c00; color:#fff; font:20px Arial; padding:16px";
box.textContent = forBuild({ phone: "phone", tablet: "tablet" });
document.body.append(box);
