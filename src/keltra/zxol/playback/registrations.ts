import { ResolveMediaCommand } from "keltra/zxol/playback/ResolveMediaCommand";
import { ResolveMedia } from "store/api/playback/PlaybackRequests";
import type { Registrations } from "zmvc/Registrations";

export const playback: Registrations = {
  commands: [[ResolveMedia, ResolveMediaCommand]],
};
