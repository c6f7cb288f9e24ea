import { GetPlayerSourceCommand } from "keltra/zxol/playback/GetPlayerSourceCommand";
import { GetPlayerSource, ResolveManifest } from "keltra/zxol/playback/PlayerSourceRequests";
import { ResolveManifestCommand } from "keltra/zxol/playback/ResolveManifestCommand";
import { ResolveMediaCommand } from "keltra/zxol/playback/ResolveMediaCommand";
import { ResolveMediaPlaylistCommand } from "keltra/zxol/playback/ResolveMediaPlaylistCommand";
import { VantoriPlaylists } from "keltra/zxol/playback/VantoriPlaylists";
import { ResolveMedia, ResolveMediaPlaylist } from "store/api/playback/PlaybackRequests";
import type { Registrations } from "zmvc/Registrations";
import { Playlists } from "zxol/playback/Playlists";
import { ResolveMediaPlaylistCommand as StoreResolveMediaPlaylistCommand } from "zxol/playback/ResolveMediaPlaylistCommand";

/** The commands that find out what the player is to play. */
export const playback: Registrations = {
  singletons: [[Playlists, VantoriPlaylists]],
  commands: [
    [ResolveMedia, ResolveMediaCommand],
    [ResolveMediaPlaylist, ResolveMediaPlaylistCommand, StoreResolveMediaPlaylistCommand],
    [ResolveManifest, ResolveManifestCommand],
    [GetPlayerSource, GetPlayerSourceCommand],
  ],
};
