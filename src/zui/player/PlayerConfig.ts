/** How the player plays, throughout the app. */
export const PlayerConfig = {
  /** How many seconds an ad's film may take until something of it is there. */
  mediaTimeout: 3,
  /** For the files to choose from; null for no limit. */
  minBitrate: null as number | null,
  maxBitrate: null as number | null,
  /** Whether files of these types can be played. Of the others the browser is asked. */
  mimeTypes: new Map([
    ["image/gif", true],
    ["image/jpeg", true],
    ["image/png", true],
  ]),
  /** The least seconds from the end of one ad break to the next; null for none. */
  minAdBreakGap: 300 as number | null,
  maxPlaybackRate: 128,
};
