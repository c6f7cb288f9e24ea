import { ResolveMediaPlaylist } from "store/api/playback/PlaybackRequests";
import type { Registrations } from "zmvc/Registrations";
import { LoadPrivateMediaPlaylistCommand } from "zxol/playback/LoadPrivateMediaPlaylistCommand";
import { LoadPrivatePlaybackFilesCommand } from "zxol/playback/LoadPrivatePlaybackFilesCommand";
import { LoadPublicMediaPlaylistCommand } from "zxol/playback/LoadPublicMediaPlaylistCommand";
import { LoadPublicPlaybackFilesCommand } from "zxol/playback/LoadPublicPlaybackFilesCommand";
import { MediaItemMerger } from "zxol/playback/MediaItemMerger";
import {
  LoadPrivatePlaybackFiles,
  LoadPublicPlaybackFiles,
  VerifyPlaybackRules,
} from "zxol/playback/PlaybackFileRequests";
import { LoadPrivateMediaPlaylist, LoadPublicMediaPlaylist } from "zxol/playback/PlaylistRequests";
import { Playlists } from "zxol/playback/Playlists";
import { ResolveMediaPlaylistCommand } from "zxol/playback/ResolveMediaPlaylistCommand";
import { VerifyPlaybackRulesCommand } from "zxol/playback/VerifyPlaybackRulesCommand";

/** The commands that find an item's files and playlists. */
export const playback: Registrations = {
  singletons: [MediaItemMerger, Playlists],
  commands: [
    [LoadPrivatePlaybackFiles, LoadPrivatePlaybackFilesCommand],
    [LoadPublicPlaybackFiles, LoadPublicPlaybackFilesCommand],
    [VerifyPlaybackRules, VerifyPlaybackRulesCommand],
    [ResolveMediaPlaylist, ResolveMediaPlaylistCommand],
    [LoadPrivateMediaPlaylist, LoadPrivateMediaPlaylistCommand],
    [LoadPublicMediaPlaylist, LoadPublicMediaPlaylistCommand],
  ],
};
