import { proxied } from "vast/builder/addresses";
import { Config } from "vast/Config";
import { Ad, TrackingError, type VastResponse, type Wrapper } from "vast/data/ads";
import { trackingEvent, TrackingEventType } from "vast/data/tracking";
import { AdLoader } from "vast/service/AdLoader";
import { parseVast } from "vast/service/VastXmlParser";
import { Vast } from "vast/Vast";
import { VastError } from "vast/VastError";
import { set } from "zcore/set";
import { Timer } from "zcore/util/Timer";
import type { HttpRequest } from "zloader/HttpLoader";

/** A place in a break, and the wrappers that have led on from there, the last one first. */
interface Lead {
  readonly sequence: number;
  readonly wrappers: readonly [Wrapper, ...Wrapper[]];
}

/** Follows one address, or one document, to its ads. */
export class VastRequest {
  private readonly loader: AdLoader;
  private readonly errors: TrackingError[] = [];
  private ended = false;

  constructor(
    private readonly followRedirects: boolean,
    http?: HttpRequest,
  ) {
    this.loader = new AdLoader(http);
  }

  /** Finds the ads. Fails if the first document does; later failures are among the result's errors. */
  async run(source: string | VastResponse): Promise<Vast> {
    const limit = Timer.runOnce(() => this.end(), Config.maxTotalRequestsDuration * 1000);
    try {
      const response = typeof source === "string" ? await this.load(source) : source;
      return new Vast(await this.adsOf(response, null), this.errors);
    } finally {
      limit.stop();
    }
  }

  /** Stops loading. Documents that haven't come by now fail, and the ads found so far are the result. */
  end(): void {
    this.ended = true;
    this.loader.cancel();
  }

  private async load(uri: string): Promise<VastResponse> {
    const late = new VastError(301);
    late.uri = uri;
    if (this.ended) throw late;
    const address = Config.proxyVast ? proxied(uri) : uri;
    const response = await this.loader.load(
      address,
      late,
      readDocument,
      (message) => new VastError(101, message, message),
    );
    response.uri = address;
    return response;
  }

  private async adsOf(response: VastResponse, lead: Lead | null): Promise<Ad[]> {
    if (response.error) {
      const event = trackingEvent(TrackingEventType.Error, response.error);
      this.errors.push(new TrackingError(set(new VastError(300), { uri: response.uri }), [event]));
      return [];
    }
    const pod = response.adPod.filter(leadsOn);
    const buffet = response.adBuffet.filter(leadsOn);
    const taken = pod.length > 0 ? pod : buffet.splice(0, 1);
    const ads: Ad[] = [];
    const queue: Lead[] = [];
    for (const ad of taken) {
      if (ads.length + queue.length > 0 && !isWelcome(ad, lead)) continue;
      if (!ad.inLine && lead && flag(lead, "followAdditionalWrappers") === false) throw new VastError(303);
      place(ad, lead, ads, queue);
    }
    if (queue.length > 0 && !this.followRedirects) throw new VastError(302);

    for (let next = queue.shift(); next; next = queue.shift()) {
      const found = await this.follow(next);
      if (found?.length) ads.push(...found);
      else if (mayFallBack(next) && buffet.length > 0) place(buffet.shift()!, next, ads, queue);
      else {
        const isUnexplained = !lead && ads.length === 0 && this.errors.length === 0;
        if (Config.fallbackOnAdError ? isUnexplained : found) this.fail(new VastError(303), next);
      }
    }
    return ads;
  }

  /** The ads that a wrapper leads to, or null if it has failed. */
  private async follow(lead: Lead): Promise<Ad[] | null> {
    try {
      if (lead.wrappers.length > Config.maxWrapperDepth) throw new VastError(302);
      return await this.adsOf(await this.load(lead.wrappers[0].uri ?? ""), lead);
    } catch (error) {
      if (!(error instanceof VastError)) throw error;
      this.fail(
        error.code === 900 ? set(new VastError(300, error.customData), { uri: error.uri }) : error,
        lead,
      );
      return null;
    }
  }

  private fail(error: VastError, { wrappers }: Lead): void {
    const events = wrappers.flatMap((wrapper) => wrapper.errors);
    this.errors.push(new TrackingError(error, events));
  }
}

function readDocument(root: Element): VastResponse {
  if (root.tagName !== "VAST") throw new VastError(101, null, "Does not start with <VAST> element");
  return parseVast(root);
}

const leadsOn = ({ inLine, wrapper }: Ad) => inLine !== null || wrapper !== null;

/** Whether the wrappers allow this ad beside an earlier one. */
function isWelcome(ad: Ad, lead: Lead | null): boolean {
  if (!lead) return true;
  const multiple = flag(lead, "allowMultipleAds");
  return ad.inLine ? multiple === true : multiple !== false;
}

/** Whether the next ad of the buffet may take the place of a wrapper that has led to none. */
const mayFallBack = (lead: Lead) =>
  Config.fallbackOnAdError && Config.fallbackOnNoAd && flag(lead, "fallbackOnNoAd") !== false;

/** The setting of the first wrapper on the way that has it: later ones can't allow what it forbids. */
function flag(
  { wrappers }: Lead,
  name: "allowMultipleAds" | "followAdditionalWrappers" | "fallbackOnNoAd",
): boolean | null {
  return wrappers.reduce<boolean | null>((said, wrapper) => wrapper[name] ?? said, null);
}

/** Adds an ad at the place where its lead began, with the events of all its wrappers. A further wrapper is queued. */
function place(ad: Ad, lead: Lead | null, ads: Ad[], queue: Lead[]): void {
  const sequence = lead?.sequence ?? ad.sequence;
  const wrappers = lead?.wrappers ?? [];
  if (ad.inLine) {
    for (const wrapper of wrappers) ad.inLine.appendWrapper(wrapper, true);
    ads.push(set(new Ad(), { id: ad.id, inLine: ad.inLine, sequence }));
  } else queue.push({ sequence, wrappers: [ad.wrapper!, ...wrappers] });
}
