import type { BasicTransaction } from "ga/ecommerce/BasicTransaction";
import type { HitValue } from "ga/ecommerce/Product";
import { type Hit, HitBuilder, type HitFields, type HitType } from "ga/hits/HitBuilder";
import { ANALYTICS_HOST, PageLibrary } from "ga/PageLibrary";
import { PageScriptTracker } from "ga/PageScriptTracker";
import { ParameterType, parameterToString } from "ga/ParameterType";
import { encodeQueryString } from "zcore/util/QueryStrings";
import { genUuid } from "zcore/util/Strings";
import { LocalStorage } from "zdata/LocalStorage";
import type { Loader } from "zloader/Loader";
import type { LoaderBase } from "zloader/LoaderBase";
import { LoaderQueue } from "zloader/LoaderQueue";
import { StringLoader } from "zloader/StringLoader";

const DEFAULT_OPTIONS = {
  /** Asks the collector itself, as long as the page has no library. */
  forceMeasurementProtocol: false,
  enableDisplayFeatures: true,
  enableEnhancedEcommerce: true,
};
export type TrackerOptions = typeof DEFAULT_OPTIONS;

const CLIENT_ID = "ga_client_id";

/** Sends hits for one property of the analytics. What is `set` here goes with all of them. */
export class Tracker {
  private static count = 0;

  private readonly name = `t${Tracker.count++}`;
  private readonly common = new HitBuilder();
  private readonly options: TrackerOptions;
  private readonly queue = new LoaderQueue();
  private sent = 0;

  constructor(
    private readonly trackingId: string,
    options: Partial<TrackerOptions> = {},
    private readonly createLoader = (url: string): LoaderBase => new StringLoader(url),
  ) {
    this.options = { ...DEFAULT_OPTIONS, ...options };
    this.queue.maxLoading = 1;
    this.queue.autoLoad = true;
    this.set(ParameterType.TrackingId, trackingId);
    this.set(ParameterType.ProtocolVersion, "1");
    if (this.options.forceMeasurementProtocol) this.set(ParameterType.ClientId, this.clientId());
    else this.createScriptTracker();
  }

  /** How many hits wait or are on their way to the collector. */
  get numPendingRequests(): number {
    return this.queue.size;
  }

  get(parameter: ParameterType): HitValue | null {
    return this.common.get(parameter);
  }

  set(parameter: ParameterType, value: HitValue | null): void {
    if (PageLibrary.hasRoom) this.command("set", `&${parameterToString(parameter)}`, value ?? undefined);
    this.common.set(parameter, value);
  }

  /** Sends a hit: `tell("Timing", { category: "Start", variable: "load", value: 1200 })`. */
  tell<T extends HitType>(type: T, fields: HitFields<T>): Loader | null {
    return this.track(new HitBuilder(type, fields).build());
  }

  trackBasicTransaction(transaction: BasicTransaction): Loader[] {
    return this.trackAll(transaction.getPayloadMaps());
  }

  trackAll(hits: readonly Hit[]): Loader[] {
    const loaders = hits.map((hit) => this.track(hit)).filter((loader) => loader !== null);
    if (hits[0]?.get("t") === "transaction") this.command("ecommerce:send");
    return loaders;
  }

  /** Sends a hit. Without the library it goes straight to the collector, by the loader that is returned. */
  track(hit: Hit): Loader | null {
    const common = this.common.build();
    if (PageLibrary.isPresent) {
      if (PageLibrary.hasRoom)
        PageScriptTracker.track(
          new Map([...hit, ...common]),
          this.name,
          this.options.enableEnhancedEcommerce,
        );
      return null;
    }
    const unlike = String(++this.sent + Math.floor(999_999 * Math.random())); // no cache may answer
    const query = encodeQueryString(new Map([...common, ...hit, ["z", unlike]]));
    const loader = this.createLoader(`${ANALYTICS_HOST}/collect${query}`);
    this.queue.add(loader);
    return loader;
  }

  private createScriptTracker(): void {
    const { enableDisplayFeatures, enableEnhancedEcommerce } = this.options;
    PageLibrary.embed();
    window.ga?.("create", this.trackingId, "auto", { name: this.name });
    if (enableDisplayFeatures) this.command("require", "displayfeatures");
    this.command("require", enableEnhancedEcommerce ? "ec" : "ecommerce");
    // By default the library sends the page's whole address, which may hold tokens.
    this.command("set", "location", location.href.replace(/[?#].*/, ""));
  }

  private command(name: string, ...values: unknown[]): void {
    window.ga?.(`${this.name}.${name}`, ...values);
  }

  /** An id for the installed app, the same in every run. */
  private clientId(): string {
    const storage = new LocalStorage(this.trackingId);
    if (!storage.exists(CLIENT_ID)) {
      storage.set(CLIENT_ID, genUuid());
      storage.save();
    }
    return String(storage.get(CLIENT_ID));
  }
}
