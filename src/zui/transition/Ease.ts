/** The value at time `t` of the duration `d`, on its way from `b` by a change of `c`. */
export type EasingFunction = (t: number, b: number, c: number, d: number) => number;

const outBounce: EasingFunction = (t, b, c, d) => {
  const p = t / d;
  if (p < 4 / 11) return b + c * 7.5625 * p * p;
  if (p < 8 / 11) return b + c * (7.5625 * (p - 6 / 11) ** 2 + 0.75);
  if (p < 10 / 11) return b + c * (7.5625 * (p - 9 / 11) ** 2 + 0.9375);
  return b + c * (7.5625 * (p - 21 / 22) ** 2 + 0.984375);
};
const inBounce: EasingFunction = (t, b, c, d) => b + c - outBounce(d - t, 0, c, d);

export const Ease = {
  none: (t, b, c, d) => b + (c * t) / d,

  inQuad: (t, b, c, d) => b + c * (t / d) ** 2,
  outQuad: (t, b, c, d) => b - c * (t / d) * (t / d - 2),
  inOutQuad: (t, b, c, d) => {
    const s = (2 * t) / d;
    return s < 1 ? b + (c / 2) * s * s : b - (c / 2) * ((s - 1) * (s - 3) - 1);
  },

  inCubic: (t, b, c, d) => b + c * (t / d) ** 3,
  outCubic: (t, b, c, d) => b + c * ((t / d - 1) ** 3 + 1),
  inOutCubic: (t, b, c, d) => {
    const s = (2 * t) / d;
    return s < 1 ? b + (c / 2) * s ** 3 : b + (c / 2) * ((s - 2) ** 3 + 2);
  },

  inBounce,
  outBounce,
  inOutBounce: (t, b, c, d) =>
    t < d / 2 ? b + 0.5 * inBounce(2 * t, 0, c, d) : b + 0.5 * outBounce(2 * t - d, 0, c, d) + 0.5 * c,
} satisfies Record<string, EasingFunction>;
