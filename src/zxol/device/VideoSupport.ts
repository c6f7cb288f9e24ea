import { enumeration, type EnumOf } from "zcore/Enum";
import { parameters } from "zcore/util/QueryStrings";

export const VideoFormat = enumeration({ OGG: null, MP4: null, MPEG4: null });
export type VideoFormat = EnumOf<typeof VideoFormat>;

const heights: Partial<Record<string, number>> = {
  tv720p: 1080,
  tv: 1080,
  pc: 1080,
  iphone: 480,
  mobile: 480,
};

/** Which films the device can show. The app's address may name another kind of device to try. */
export class VideoSupport {
  readonly maxHeight: number;

  constructor(
    readonly formats: readonly VideoFormat[] = [VideoFormat.MPEG4, VideoFormat.MP4],
    maxHeight = 0,
    launch = parameters,
  ) {
    const device = launch.get("device") ?? launch.get("d") ?? "pc";
    this.maxHeight = maxHeight > 0 ? maxHeight : (heights[device] ?? 720);
  }
}
