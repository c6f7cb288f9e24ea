import { GoogleAnalytics } from "ga/GoogleAnalytics";
import { TrackUsage } from "store/api/app/analytics/TrackUsage";
import type { Registrations } from "zmvc/Registrations";
import { GaTrackUsageCommand } from "zxol/analytic/GaTrackUsageCommand";

export const analytics: Registrations = {
  singletons: [GoogleAnalytics],
  commands: [[TrackUsage, GaTrackUsageCommand]],
};
