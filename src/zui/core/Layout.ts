import type { Display } from "zui/display/Display";

/** What a display asks of its layout. */
export interface Layout {
  target: Display | null;
  readonly enabled: boolean;
  /** Places the display at this index anew, as its size has changed. */
  resizeDisplay(index: number): void;
}
