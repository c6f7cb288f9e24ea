import { Config } from "vast/Config";
import type { ResolveMedia } from "zui/player/media/TMedia";
import { QueryBuilder as DfpBuilder } from "zui/player/plugin/dfp/QueryBuilder";
import { QueryBuilder as FreewheelBuilder } from "zui/player/plugin/freewheel/QueryBuilder";
import { VastResolver } from "zui/player/plugin/vast/VastResolver";
import { VmapResolver } from "zui/player/plugin/vmap/VmapResolver";
import type { ResponseType } from "zui/player/util/QueryBuilderBase";

/** Makes the address of a request from two times: when the film's breaks were asked for, and now. */
type Address = (shared: string, now: string) => string | null;

const servers: Partial<Record<string, (tag: string, type: ResponseType) => Address>> = {
  dfp(tag, type) {
    // This server has spare ads of its own.
    Config.fallbackOnNoAd = Config.fallbackOnAdError = false;
    const builder = new DfpBuilder(tag, type);
    return (shared, now) => {
      builder.params.values.set("correlator", shared).set("scor", now);
      return builder.format();
    };
  },
  freewheel(tag, type) {
    const builder = new FreewheelBuilder(tag, type);
    return (shared, now) => {
      builder.params.values.set("pvrn", shared).set("vprn", now);
      return builder.format();
    };
  },
};

/**
 * Finds a film's breaks, and later their ads, at an ad server of that kind; "" for an address that is used as it is.
 */
export function resolverFor(url: string, adServer: string, clock = () => Date.now()): ResolveMedia {
  const server = Object.hasOwn(servers, adServer) ? servers[adServer] : undefined;
  if (!server) return new VmapResolver(() => url);
  const now = () => String(clock());
  let shared = now();
  const address = server(url, "vmap1");
  return new VmapResolver(
    () => address((shared = now()), shared) ?? "",
    (uri) => {
      const ads = server(uri, "vast3");
      const film = shared;
      return new VastResolver(() => ads(film, now()) ?? "");
    },
  );
}
