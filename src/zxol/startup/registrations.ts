import { LoadConfig } from "app/config/LoadConfig";
import { LoadConfigCommand } from "app/config/LoadConfigCommand";
import { LoadFilters } from "store/api/category/CategoryRequests";
import type { Registrations } from "zmvc/Registrations";
import { LoadFiltersCommand } from "zxol/catalogue/filter/LoadFiltersCommand";
import { LoadClassifications } from "zxol/catalogue/LoadClassifications";
import { LoadClassificationsCommand } from "zxol/catalogue/LoadClassificationsCommand";
import { LoadNavigation } from "zxol/navigation/LoadNavigation";
import { LoadNavigationCommand } from "zxol/navigation/LoadNavigationCommand";
import { LoadSitemap } from "zxol/page/LoadSitemap";
import { LoadSitemapCommand } from "zxol/page/LoadSitemapCommand";
import { LoadLanguageMap } from "zxol/startup/LoadLanguageMap";
import { LoadLanguageMapCommand } from "zxol/startup/LoadLanguageMapCommand";

/** What the app loads once, at its start. */
export const startup: Registrations = {
  commands: [
    [LoadConfig, LoadConfigCommand],
    [LoadSitemap, LoadSitemapCommand],
    [LoadClassifications, LoadClassificationsCommand],
    [LoadFilters, LoadFiltersCommand],
    [LoadLanguageMap, LoadLanguageMapCommand],
    [LoadNavigation, LoadNavigationCommand],
  ],
};
