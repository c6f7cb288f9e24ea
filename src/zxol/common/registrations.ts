import { Config as AppConfig } from "app/config/Config";
import { ODataService } from "odata/ODataService";
import type { Registrations } from "zmvc/Registrations";
import { DeliveryService, ODataService as DataService } from "zxol/common/ODataService";
import { ZxolImageResolver } from "zxol/common/ZxolImageResolver";
import { ZxolValidation } from "zxol/common/ZxolValidation";
import { Config } from "zxol/config/Config";
import { LoadZxolConfig } from "zxol/config/LoadZxolConfig";
import { LoadZxolConfigCommand } from "zxol/config/LoadZxolConfigCommand";
import { Connectivity } from "zxol/device/Connectivity";

/** What every request of the service client relies on. */
export const common: Registrations = {
  singletons: [
    Config,
    Connectivity,
    ZxolImageResolver,
    ZxolValidation,
    [ODataService, DataService, "Data"],
    [ODataService, DeliveryService, "CdnData"],
  ],
  aliases: [[AppConfig, Config]],
  commands: [[LoadZxolConfig, LoadZxolConfigCommand]],
};
