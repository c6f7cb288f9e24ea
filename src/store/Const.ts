/** What plays where an item has no trailer of its own. */
export const DEFAULT_VIDEO_URL = "https://media.vantori.example/big_buck_bunny-854x480-h264.mp4";
