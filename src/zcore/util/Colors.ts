/** The six digits of a colour that a style gives as "rgb(...)" or "rgba(...)". */
export function rgbaStyleToHex(style: string): string {
  const channels = style.match(/\d+/g)!.slice(0, 3);
  return channels
    .map((channel) => Number(channel).toString(16).padStart(2, "0"))
    .join("")
    .toUpperCase();
}
