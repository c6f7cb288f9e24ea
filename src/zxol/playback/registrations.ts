import type { Registrations } from "zmvc/Registrations";
import { LoadPrivatePlaybackFilesCommand } from "zxol/playback/LoadPrivatePlaybackFilesCommand";
import { LoadPublicPlaybackFilesCommand } from "zxol/playback/LoadPublicPlaybackFilesCommand";
import { MediaItemMerger } from "zxol/playback/MediaItemMerger";
import {
  LoadPrivatePlaybackFiles,
  LoadPublicPlaybackFiles,
  VerifyPlaybackRules,
} from "zxol/playback/PlaybackFileRequests";
import { VerifyPlaybackRulesCommand } from "zxol/playback/VerifyPlaybackRulesCommand";

/** From what an item is played. */
export const playback: Registrations = {
  singletons: [MediaItemMerger],
  commands: [
    [LoadPrivatePlaybackFiles, LoadPrivatePlaybackFilesCommand],
    [LoadPublicPlaybackFiles, LoadPublicPlaybackFilesCommand],
    [VerifyPlaybackRules, VerifyPlaybackRulesCommand],
  ],
};
