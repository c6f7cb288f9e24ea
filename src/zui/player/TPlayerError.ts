/** An address to call when something has happened. */
export interface TrackingData {
  readonly id: string;
  readonly url: string;
}

/** An error in something to be played. Unless it is fatal, the rest plays on. */
export class TPlayerError {
  code = 0;
  info = "";
  trackingData: TrackingData[] = [];
  /** The cause, say the video's own error. */
  data: unknown = null;

  constructor(readonly fatal = true) {}
}
