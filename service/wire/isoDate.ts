/** "2031-05-04T03:02:01Z": the one form in which dates travel. */
export function isoDate(time: number | Date): string {
  return `${new Date(time).toISOString().slice(0, 19)}Z`;
}
