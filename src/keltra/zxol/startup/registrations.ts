import { Startup } from "app/startup/Startup";
import { CheckAppVersion } from "keltra/zxol/startup/CheckAppVersion";
import { CheckAppVersionCommand } from "keltra/zxol/startup/CheckAppVersionCommand";
import { StartupCommand } from "keltra/zxol/startup/StartupCommand";
import type { Registrations } from "zmvc/Registrations";

export const startup: Registrations = {
  commands: [
    [Startup, StartupCommand],
    [CheckAppVersion, CheckAppVersionCommand],
  ],
};
