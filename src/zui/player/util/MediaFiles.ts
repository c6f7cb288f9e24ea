import type { MediaFile } from "zui/player/media/MediaFile";
import { PlayerConfig } from "zui/player/PlayerConfig";
import { isSupportedType, isVideoType } from "zui/player/util/MimeTypes";

/** Chooses among the files of a media. */
export interface IMediaFileFormatter {
  /** The files that can be played. */
  filter(files: readonly MediaFile[]): MediaFile[];
  /** Puts the best last. */
  sort(files: MediaFile[]): MediaFile[];
}

export const MediaFiles = {
  /** The rules in use. A host app may set its own. */
  instance: {
    filter: (files) => files.filter(isPlayable),
    sort: (files) => files.sort(compare),
  } as IMediaFileFormatter,

  filterAndSort(files: readonly MediaFile[]): MediaFile[] {
    const { instance } = MediaFiles;
    return instance.sort(instance.filter(files));
  },

  best(files: readonly MediaFile[]): MediaFile | null {
    return MediaFiles.filterAndSort(files).at(-1) ?? null;
  },
};

function isPlayable({ mimeType, minBitrate, maxBitrate }: MediaFile): boolean {
  if (mimeType === null || !isSupportedType(mimeType)) return false;
  const { minBitrate: least, maxBitrate: most } = PlayerConfig;
  if (least !== null && minBitrate !== null && minBitrate < least) return false;
  return most === null || maxBitrate === null || maxBitrate <= most;
}

function compare(a: MediaFile, b: MediaFile): number {
  const others = ranks(b);
  const order = ranks(a).reduce((order, rank, i) => order || rank - others[i]!, 0);
  return order || (a.minBitrate && b.minBitrate ? b.minBitrate - a.minBitrate : 0);
}

/** The criteria by which files are compared, the most important first. */
function ranks({ mimeType, isStreaming, isAdaptive, width, height, maxBitrate }: MediaFile): number[] {
  return [
    Number(isVideoType(mimeType?.toLowerCase() ?? "")),
    Number(isStreaming),
    Number(isAdaptive),
    (width ?? 0) * (height ?? 0),
    maxBitrate ?? 0,
  ];
}
