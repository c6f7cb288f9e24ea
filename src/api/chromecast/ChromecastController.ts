import type { CastLibrary, CastMedia, CastSession, CastVolume } from "api/chromecast/CastLibrary";
import { enumeration, type EnumOf } from "zcore/Enum";
import { Signal1, Signal2 } from "zsignal/Signal";

export const SessionState = enumeration({ Connected: null, Disconnected: null, Stopped: null });
export type SessionState = EnumOf<typeof SessionState>;

export const MediaState = enumeration({ Buffering: null, Idle: null, Paused: null, Playing: null });
export type MediaState = EnumOf<typeof MediaState>;

// The states by their names in the library.
const sessionStates = new Map<string, SessionState>([
  ["connected", SessionState.Connected],
  ["disconnected", SessionState.Disconnected],
]);
const mediaStates = new Map<string, MediaState>([
  ["BUFFERING", MediaState.Buffering],
  ["PAUSED", MediaState.Paused],
  ["PLAYING", MediaState.Playing],
]);

/** The parts of the window that casting uses. */
interface Page {
  readonly navigator: { readonly vendor: string };
  readonly document: Document;
  readonly chrome?: { readonly cast?: CastLibrary };
  /** Called by the library once it has loaded. */
  __onGCastApiAvailable?: (loaded: boolean) => void;
}

const FULL_VOLUME: CastVolume = { level: 1, muted: false };
const ignore = () => undefined;

/**
 * Plays on a television: finds the receivers, holds the session with one of them and what it plays, and carries
 * messages to and fro. Without a session, or in a browser that can't cast, calls do nothing.
 */
export class ChromecastController {
  /** The browser's maker serves the library, and wants it loaded from there. */
  static scriptUrl = "https://www.gstatic.com/cv/js/sender/v1/cast_sender.js";

  /** Says whether the browser can cast. */
  readonly initializationCompleted = new Signal1<boolean>();
  readonly receiverAvailabilityChanged = new Signal1<boolean>();
  readonly sessionStateChanged = new Signal1<SessionState>();
  readonly mediaStateChanged = new Signal1<MediaState>();
  readonly receiverVolumeChanged = new Signal1<CastVolume>();
  /** The namespace, and what the receiver says in it. */
  readonly messageReceived = new Signal2<string, unknown>();
  readonly errored = new Signal1<unknown>();

  isReceiverAvailable = false;
  /** Whether messages from the receiver are JSON. Otherwise they are handed on as texts. */
  useJsonMessaging = true;

  private ready: boolean | null = null;
  private scriptLoaded = false;
  private defaultNamespace = "";
  private readonly namespaces = new Set<string>();
  private session: CastSession | null = null;
  private media: CastMedia | null = null;

  // The states and the volume that were announced last.
  private lastSession: SessionState = SessionState.Stopped;
  private lastMedia: MediaState = MediaState.Idle;
  private lastVolume = FULL_VOLUME;

  constructor(private readonly page: Page = window as unknown as Page) {}

  get canCast(): boolean {
    return this.ready === true;
  }

  /** Whether the browser has found its library. */
  get isCastExtensionAvailable(): boolean {
    return this.page.chrome?.cast?.isAvailable === true;
  }

  get sessionState(): SessionState {
    return sessionStates.get(this.session?.status ?? "") ?? SessionState.Stopped;
  }

  get mediaState(): MediaState {
    return mediaStates.get(this.media?.playerState ?? "") ?? MediaState.Idle;
  }

  get receiverName(): string | null {
    return this.connected?.receiver.friendlyName ?? null;
  }

  get receiverVolume(): CastVolume | null {
    return this.connected?.receiver.volume ?? null;
  }

  get mediaInfo(): CastMedia["media"] {
    return this.media?.media ?? null;
  }

  /** In seconds. */
  get mediaCurrentTime(): number {
    return this.media?.getEstimatedTime() ?? 0;
  }

  get mediaDuration(): number {
    return this.mediaInfo?.duration ?? 0;
  }

  /** The namespace for messages that name none. */
  get defaultMessageNamespace(): string {
    return this.defaultNamespace;
  }

  set defaultMessageNamespace(namespace: string) {
    if (namespace === this.defaultNamespace) return;
    this.removeMessageListener();
    this.defaultNamespace = namespace;
  }

  /** Loads the library, and with it looks for receivers that run the app with this id. */
  initialize(receiverAppId: string): void {
    const { page } = this;
    if (this.ready) return;
    this.ready = null;
    if (!page.chrome || page.navigator.vendor !== "Google Inc." || this.scriptLoaded) {
      this.setReady(false);
      return;
    }
    page.__onGCastApiAvailable = (loaded) => {
      const cast = page.chrome?.cast;
      if (loaded && cast) this.start(cast, receiverAppId);
      else this.setReady(false);
    };
    const script = page.document.createElement("script");
    script.src = ChromecastController.scriptUrl;
    script.async = true;
    page.document.head.append(script);
    this.scriptLoaded = true;
  }

  /** Lets the user choose a receiver. */
  requestSession(): void {
    if (this.isReceiverAvailable) this.page.chrome?.cast?.requestSession(this.sessionFound, this.failed);
  }

  /** Ends the session for everybody. */
  stopSession(): void {
    this.connected?.stop(ignore, this.failed);
    this.dropSession();
  }

  /** Leaves the session, while the receiver plays on. */
  leaveSession(): void {
    this.connected?.leave(ignore, this.failed);
    this.dropSession();
  }

  sendMessage(message: object, namespace = this.defaultNamespace): void {
    this.connected?.sendMessage(namespace, message, ignore, this.failed);
  }

  addMessageListener(namespace = this.defaultNamespace): void {
    if (this.namespaces.has(namespace)) return;
    this.namespaces.add(namespace);
    this.connected?.addMessageListener(namespace, this.receive);
  }

  removeMessageListener(namespace = this.defaultNamespace): void {
    if (this.namespaces.delete(namespace)) this.connected?.removeMessageListener(namespace, this.receive);
  }

  loadMedia(contentId: string, contentType = "video/mp4"): void {
    const { connected } = this;
    const library = this.page.chrome?.cast?.media;
    if (!connected || !library || this.isPlayingMedia(contentId)) return;
    this.dropMedia();
    const info = new library.MediaInfo(contentId, contentType);
    connected.loadMedia(new library.LoadRequest(info), this.mediaFound, this.failed);
  }

  playMedia(): void {
    if (this.isIn(MediaState.Paused, MediaState.Buffering)) this.media?.play(null, ignore, this.failed);
  }

  pauseMedia(): void {
    if (this.isIn(MediaState.Playing, MediaState.Buffering)) this.media?.pause(null, ignore, this.failed);
  }

  stopMedia(): void {
    if (!this.isIn(MediaState.Idle)) this.media?.stop(null, ignore, this.failed);
  }

  /** Moves to a time in seconds, and plays or pauses there. With any other state, playback goes on as before. */
  seekMedia(time: number, state: MediaState): void {
    const library = this.page.chrome?.cast?.media;
    if (!library || this.isIn(MediaState.Idle)) return;
    const request = new library.SeekRequest();
    request.currentTime = Math.trunc(time);
    if (state === MediaState.Paused || state === MediaState.Playing)
      request.resumeState = state.name.toUpperCase();
    this.media?.seek(request, ignore, this.failed);
  }

  setReceiverVolume(level: number): void {
    this.connected?.setReceiverVolumeLevel(level, ignore, this.failed);
  }

  setReceiverMuted(muted: boolean): void {
    this.connected?.setReceiverMuted(muted, ignore, this.failed);
  }

  /** Whether the receiver plays this content. Anything behind a "?" in its id is ignored. */
  isPlayingMedia(contentId: string): boolean {
    const bare = (id: string) => id.split("?", 1)[0];
    const playing = this.mediaInfo?.contentId;
    return !!contentId && !!playing && bare(playing) === bare(contentId);
  }

  private get connected(): CastSession | null {
    return this.sessionState === SessionState.Connected ? this.session : null;
  }

  private isIn(...states: MediaState[]): boolean {
    return states.includes(this.mediaState);
  }

  private start(cast: CastLibrary, receiverAppId: string): void {
    const request = new cast.SessionRequest(receiverAppId);
    const config = new cast.ApiConfig(request, this.sessionFound, (availability) => {
      const available = availability === "available";
      if (available === this.isReceiverAvailable) return;
      this.isReceiverAvailable = available;
      this.receiverAvailabilityChanged.dispatch(available);
    });
    const refused = (error: unknown) => {
      this.setReady(false);
      this.failed(error);
    };
    cast.initialize(config, () => this.setReady(true), refused);
  }

  private setReady(ready: boolean): void {
    if (ready === this.ready) return;
    this.ready = ready;
    this.initializationCompleted.dispatch(ready);
  }

  private readonly failed = (error: unknown): void => {
    this.errored.dispatch(error);
  };

  /** A new session, or an earlier one that goes on. */
  private readonly sessionFound = (session: CastSession): void => {
    this.session = session;
    session.addUpdateListener((alive) => {
      if (session !== this.session) return;
      if (alive) this.announceSession();
      else this.dropSession();
    });
    session.addMediaListener(this.mediaFound);
    for (const namespace of this.namespaces) session.addMessageListener(namespace, this.receive);
    const [media] = session.media;
    if (media) this.follow(media);
    this.announceSession();
    this.announceMedia();
  };

  private readonly mediaFound = (media: CastMedia): void => {
    if (!this.connected) return; // the answer to a request from before the session was left
    this.follow(media);
    this.announceMedia();
  };

  private follow(media: CastMedia): void {
    this.media = media;
    media.addUpdateListener((alive) => {
      if (media !== this.media) return;
      if (alive) this.announceMedia();
      else this.dropMedia();
    });
  }

  private readonly receive = (namespace: string, text: string): void => {
    let message: unknown = text;
    try {
      if (this.useJsonMessaging) message = JSON.parse(text);
    } catch {
      return; // a message that isn't JSON is not for the app
    }
    this.messageReceived.dispatch(namespace, message);
  };

  private dropSession(): void {
    this.dropMedia();
    this.session = null;
    this.announceSession();
  }

  private dropMedia(): void {
    this.media = null;
    this.announceMedia();
  }

  private announceSession(): void {
    const { sessionState } = this;
    if (sessionState !== this.lastSession) {
      this.lastSession = sessionState;
      this.sessionStateChanged.dispatch(sessionState);
    }
    this.announceVolume();
  }

  private announceMedia(): void {
    const { mediaState } = this;
    if (mediaState !== this.lastMedia) {
      this.lastMedia = mediaState;
      this.mediaStateChanged.dispatch(mediaState);
    }
    this.announceVolume();
  }

  private announceVolume(): void {
    const { level, muted } = this.receiverVolume ?? FULL_VOLUME;
    if (level === this.lastVolume.level && muted === this.lastVolume.muted) return;
    this.lastVolume = { level, muted };
    this.receiverVolumeChanged.dispatch(this.lastVolume);
  }
}
