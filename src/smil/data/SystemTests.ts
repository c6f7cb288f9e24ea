/** The features that an element asks of a device, or that a device offers. Null ones don't matter. */
export class SystemTests {
  version: string | null = null;
  baseProfile: string | null = null;
  audioDesc: boolean | null = null;
  bitrate: number | null = null;
  captions: boolean | null = null;
  components: readonly string[] | null = null;
  cpu: string | null = null;
  languages: readonly string[] | null = null;
  operatingSystem: string | null = null;
  subtitleOverdub: boolean | null = null;
  subtitleText: boolean | null = null;
  screenDepth: number | null = null;
  screenWidth: number | null = null;
  screenHeight: number | null = null;
}

/** A condition of the playlist's own. */
export interface CustomTest {
  readonly id: string | null;
  readonly uid: string | null;
  readonly title: string | null;
  readonly defaultState: boolean;
  /** Whether the user may change it. */
  readonly userOverride: boolean;
}
