import type { Display } from "zui/display/Display";

/** Shows or hides the view with everything in it. A hidden view costs the page's layout nothing. */
export function setVisible(view: Display, visible: boolean): void {
  view.visible = visible;
  view.setLaidOut(visible); // at once, since its texts are measured as they stand on the page
}
