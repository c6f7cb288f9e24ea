import type { MediaFile } from "zui/player/media/MediaFile";
import { PlayerConfig } from "zui/player/PlayerConfig";

/** The files that can be played here, the best last. */
export function filterAndSort(files: readonly MediaFile[]): MediaFile[] {
  return files.filter(isPlayable).sort((a, b) => {
    const other = ranks(b);
    return ranks(a).reduce((order, rank, i) => order || rank - other[i]!, 0);
  });
}

/** Whether a file of that type, with its parameters, can be played. */
export function isSupportedType(type: string): boolean {
  const { mimeTypes } = PlayerConfig;
  const known = mimeTypes.get(type.split("; ", 1)[0]!) ?? mimeTypes.get(type);
  if (known !== undefined) return known;
  const [kind] = /^(video|audio)/.exec(type) ?? [];
  return kind !== undefined && document.createElement(kind as "video" | "audio").canPlayType(type) !== "";
}

function isPlayable({ mimeType, minBitrate, maxBitrate }: MediaFile): boolean {
  if (mimeType === null || !isSupportedType(mimeType)) return false;
  const { minBitrate: least, maxBitrate: most } = PlayerConfig;
  if (least !== null && minBitrate !== null && minBitrate < least) return false;
  return most === null || maxBitrate === null || maxBitrate <= most;
}

/** What counts, the most important first. */
function ranks({
  mimeType,
  isStreaming,
  isAdaptive,
  width,
  height,
  maxBitrate,
  minBitrate,
}: MediaFile): number[] {
  return [
    Number(/^video/i.test(mimeType ?? "")),
    Number(isStreaming),
    Number(isAdaptive),
    (width ?? 0) * (height ?? 0),
    maxBitrate ?? 0,
    -(minBitrate ?? 0),
  ];
}
