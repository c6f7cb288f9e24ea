import { ResponderSignal0 } from "app/mvc/ResponderSignal";
import type { Sitemap } from "store/api/page/Sitemap";

/** Asks the service which pages there are. */
export class LoadSitemap extends ResponderSignal0<Sitemap> {}
