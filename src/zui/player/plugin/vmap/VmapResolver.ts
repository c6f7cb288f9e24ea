import type { Vmap } from "vmap/data/Vmap";
import { VmapService } from "vmap/VmapService";
import { MediaType, ResolveMedia, type TMedia } from "zui/player/media/TMedia";
import { toPlayerError } from "zui/player/plugin/vast/VastConverter";
import { forgetErrors, VastResolver } from "zui/player/plugin/vast/VastResolver";
import { addBreaks, type FindAds } from "zui/player/plugin/vmap/VmapConverter";

/** Finds out when a film is to be interrupted, before it begins. */
export class VmapResolver extends ResolveMedia {
  private media: TMedia | null = null;

  constructor(
    /** Makes the address when the request goes out. */
    address: () => string,
    private readonly findAds: FindAds = (uri) => new VastResolver(() => uri),
    service = new VmapService(),
  ) {
    super();
    service.completed.add((vmap) => this.finish(vmap));
    service.failed.add((error) => {
      this.media!.errors.push(toPlayerError(error));
      this.failed.dispatch(this.media!);
    });
    this.add((media) => {
      this.media = media;
      forgetErrors(media);
      service.request(address());
    });
  }

  private finish(vmap: Vmap): void {
    const media = this.media!;
    // A film that plays again gets its breaks anew.
    for (const child of media.children) if (child.type === MediaType.AdBreak) media.remove(child);
    addBreaks(vmap, media, this.findAds);
    (media.errors.length > 0 ? this.failed : this.completed).dispatch(media);
  }
}
