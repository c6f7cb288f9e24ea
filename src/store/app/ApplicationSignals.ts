import { Signal1 } from "zsignal/Signal";

/** Whether the picture behind the pages shows. */
export class ShowBackground extends Signal1<boolean> {}

export class ShowLogo extends Signal1<boolean> {}

export class ShowWallpaper extends Signal1<string> {}
