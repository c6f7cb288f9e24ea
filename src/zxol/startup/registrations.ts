import { LoadConfig } from "app/config/LoadConfig";
import { LoadConfigCommand } from "app/config/LoadConfigCommand";
import type { Registrations } from "zmvc/Registrations";

export const startup: Registrations = {
  commands: [[LoadConfig, LoadConfigCommand]],
};
