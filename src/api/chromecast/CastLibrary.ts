/** As much of the browser's cast library as the controller uses. */
export interface CastLibrary {
  readonly isAvailable: boolean;
  readonly SessionRequest: new (receiverAppId: string) => object;
  readonly ApiConfig: new (
    request: object,
    sessionFound: (session: CastSession) => void,
    receiversFound: (availability: string) => void,
  ) => object;
  readonly media: {
    readonly MediaInfo: new (contentId: string, contentType: string) => object;
    readonly LoadRequest: new (media: object) => object;
    readonly SeekRequest: new () => { currentTime: number | null; resumeState: string | null };
  };
  initialize(config: object, done: Done, failed: Failed): void;
  requestSession(done: (session: CastSession) => void, failed: Failed): void;
}

export type Done = () => void;
export type Failed = (error: unknown) => void;
export type MessageListener = (namespace: string, text: string) => void;

/** The connection to a receiver. */
export interface CastSession {
  readonly status: string;
  readonly receiver: { readonly friendlyName: string; readonly volume: CastVolume | null };
  readonly media: readonly CastMedia[];
  addUpdateListener(listener: (alive: boolean) => void): void;
  addMediaListener(listener: (media: CastMedia) => void): void;
  addMessageListener(namespace: string, listener: MessageListener): void;
  removeMessageListener(namespace: string, listener: MessageListener): void;
  sendMessage(namespace: string, message: object, done: Done, failed: Failed): void;
  loadMedia(request: object, done: (media: CastMedia) => void, failed: Failed): void;
  setReceiverVolumeLevel(level: number, done: Done, failed: Failed): void;
  setReceiverMuted(muted: boolean, done: Done, failed: Failed): void;
  leave(done: Done, failed: Failed): void;
  stop(done: Done, failed: Failed): void;
}

export interface CastVolume {
  readonly level: number | null;
  readonly muted: boolean | null;
}

/** What a receiver plays. */
export interface CastMedia {
  readonly playerState: string;
  readonly media: { readonly contentId: string; readonly duration: number | null } | null;
  getEstimatedTime(): number;
  addUpdateListener(listener: (alive: boolean) => void): void;
  play(request: null, done: Done, failed: Failed): void;
  pause(request: null, done: Done, failed: Failed): void;
  stop(request: null, done: Done, failed: Failed): void;
  seek(request: object, done: Done, failed: Failed): void;
}
