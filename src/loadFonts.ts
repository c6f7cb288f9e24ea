/** The first texts need them at once; the files with rarer letters can wait. */
export async function loadFonts(): Promise<void> {
  const faces = [...document.fonts].filter(({ unicodeRange }) => unicodeRange.startsWith("U+0-"));
  await Promise.allSettled(faces.map((face) => face.load()));
}
