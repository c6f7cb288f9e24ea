import type { VastResponse } from "vast/data/ads";
import type { TTrackingEvent } from "vast/data/tracking";
import type { Vast } from "vast/Vast";
import { VastError } from "vast/VastError";
import { VastService } from "vast/VastService";
import { errorAddress } from "vmap/VmapService";
import { ResolveMedia, type TMedia } from "zui/player/media/TMedia";
import { clearMedia } from "zui/player/util/Medias";
import { addAds, toPlayerError } from "zui/player/plugin/vast/VastConverter";

/** Finds the ads of a break when its time has come. */
export class VastResolver extends ResolveMedia {
  followRedirects = true;
  /** The break's own error events: their addresses are called for every error. */
  errorEvents: readonly TTrackingEvent[] = [];
  private media: TMedia | null = null;

  constructor(
    /** The ads themselves, or a function that makes their address when they are needed. */
    private readonly source: VastResponse | (() => string),
    private readonly service = new VastService(),
  ) {
    super();
    service.completed.add((vast) => this.finish(vast));
    service.failed.add((error) => this.fail(error));
    this.add((media) => this.resolve(media));
  }

  private resolve(media: TMedia): void {
    const { service, source } = this;
    this.media = media;
    clearMedia(media);
    forgetErrors(media);
    service.followRedirects = this.followRedirects;
    if (typeof source === "function") service.request(source());
    else service.resolveVastResponse(source);
  }

  private fail(error: VastError): void {
    this.media!.errors.push(toPlayerError(error));
    this.answer();
  }

  private finish(vast: Vast): void {
    vast.inheritEvents();
    addAds(vast, this.media!);
    this.answer();
  }

  private answer(): void {
    const media = this.media!;
    for (const error of media.errors)
      error.trackingData = [
        ...error.trackingData.filter(({ id }) => id !== "vmap-error"),
        ...errorCalls(this.errorEvents, error),
      ];
    (media.errors.length > 0 ? this.failed : this.completed).dispatch(media);
  }
}

/** Removes the errors that a break's ads had the last time. */
export function forgetErrors({ errors }: TMedia): void {
  errors.splice(0, Infinity, ...errors.filter(({ data }) => !(data instanceof VastError)));
}

/** The calls that tell a break's addresses of an error. */
export function errorCalls(events: readonly TTrackingEvent[], error: { code: number; info: string }) {
  return events
    .filter(({ uri }) => uri)
    .map(({ uri }) => ({ id: "vmap-error", url: errorAddress(uri, error) }));
}
