/** A file from which something can be played. */
export class MediaFile {
  mimeType: string | null = null;
  width: number | null = null;
  height: number | null = null;
  minBitrate: number | null = null;
  /** Equal to `minBitrate` for a file of a single rate. */
  maxBitrate: number | null = null;
  isStreaming = false;
  /** Parameters that go with the address, by name: where to get the licence, say. */
  params = new Map<string, string>();

  constructor(
    public url: string | null = null,
    readonly id: string | null = null,
  ) {}

  /** Whether the file comes at several rates. */
  get isAdaptive(): boolean {
    return this.minBitrate !== this.maxBitrate || (this.mimeType?.startsWith("application") ?? false);
  }
}
