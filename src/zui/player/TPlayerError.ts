/** A call that tells somebody what has happened. */
export interface TrackingData {
  readonly id: string;
  readonly url: string;
}

/** What went wrong with something to be played. Unless it is fatal, the rest plays on. */
export class TPlayerError {
  code = 0;
  info = "";
  trackingData: TrackingData[] = [];
  /** What it was made from. */
  data: unknown = null;

  constructor(readonly fatal = true) {}
}
