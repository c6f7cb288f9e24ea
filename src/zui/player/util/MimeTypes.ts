import { PlayerConfig } from "zui/player/PlayerConfig";

/** Whether a file of that type, with its parameters, can be played. */
export function isSupportedType(type: string): boolean {
  return (
    settingFor(type) ??
    (isVideoType(type) ? canPlay("video", type) : isAudioType(type) && canPlay("audio", type))
  );
}

/** Whether the settings know the type, and the browser isn't asked. */
export function isRegisteredType(type: string): boolean {
  return settingFor(type) !== undefined;
}

export const isApplicationType = (type: string) => type.startsWith("application");
export const isVideoType = (type: string) => type.startsWith("video");
export const isAudioType = (type: string) => type.startsWith("audio");
export const isImageType = (type: string) => type.startsWith("image");

function settingFor(type: string): boolean | undefined {
  const { mimeTypes } = PlayerConfig;
  return mimeTypes.get(type.split("; ", 1)[0]!) ?? mimeTypes.get(type);
}

function canPlay(kind: "video" | "audio", type: string): boolean {
  return document.createElement(kind).canPlayType(type) !== "";
}
