/**
 * The address of a picture as a style takes it. Only pictures of the web, of the app's own files and those
 * written out in the address are let through.
 */
export function pictureStyle(url: string): string | null {
  const scheme = /^\s*([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase();
  const allowed = !scheme || scheme === "http" || scheme === "https" || /^\s*data:image\//i.test(url);
  return allowed && url
    ? `url("${url.replace(/["\\\n\r\f]/g, (sign) => `\\${sign.charCodeAt(0).toString(16)} `)}")`
    : null;
}
