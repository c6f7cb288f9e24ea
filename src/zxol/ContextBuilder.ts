import type { Registrations } from "zmvc/Registrations";
import { analytics } from "zxol/analytic/registrations";
import { itemSession } from "zxol/account/profile/itemSession.registrations";
import { account } from "zxol/account/registrations";
import { catalogue } from "zxol/catalogue/registrations";
import { commerce } from "zxol/commerce/registrations";
import { common } from "zxol/common/registrations";
import { device } from "zxol/device/registrations";
import { page } from "zxol/page/registrations";
import { playback } from "zxol/playback/registrations";
import { startup } from "zxol/startup/registrations";

/** What the service client adds to the context, in this order. Each area has a table of its own. */
export const serviceClient: readonly Registrations[] = [
  common,
  device,
  startup,
  account,
  itemSession,
  catalogue,
  commerce,
  page,
  playback,
  analytics,
];
