import { Startup } from "app/startup/Startup";
import { StartupCommand } from "keltra/zxol/startup/StartupCommand";
import type { Registrations } from "zmvc/Registrations";

export const startup: Registrations = {
  commands: [[Startup, StartupCommand]],
};
