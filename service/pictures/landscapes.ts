import { mix } from "./palettes";
import { curve, disc, line, n, polygon, rect, ring, shape, type Stage } from "./Stage";

/** What lies behind the figure, and what passes in front of its feet. */
export interface Scene {
  back: string;
  front?: string;
  /** The figure stands before something dark, so it is drawn in light tones. */
  dark?: boolean;
  /** Flat colours: the letters get a panel of their own instead of a shadow. */
  flat?: boolean;
  /** How far from its middle the scene needs the sheet for itself, as a share of the figure's height. */
  reach?: number;
  /** Draws the figure in the scene's own manner. */
  treat?: (figure: string) => string;
}

type Draw = (stage: Stage) => Scene;

/** Sky from the top down to the horizon, with the sun or the moon behind the figure. */
function sky(stage: Stage, horizon: number, { sun = true, low = 0.3, size = 0.42 } = {}): string {
  const { w, c, x } = stage;
  const r = stage.size * size;
  const y = horizon - r * low;
  return (
    rect(
      0,
      0,
      w,
      horizon + 2,
      stage.fade({ 0: c.deep, 0.45: c.mid, 0.8: c.soft, 1: mix(c.soft, c.light, 0.5) }),
    ) + (sun ? disc(x, y, r * 2.6, stage.glow(c.light, 0.55)) + disc(x, y, r, c.light) : "")
  );
}

function clouds(stage: Stage, from: number, to: number, count: number, colour = stage.c.light): string {
  return stage.times(count, () => {
    const [x, y, length] = [stage.between(-10, stage.w), stage.between(from, to), stage.between(14, 46)];
    return (
      rect(x, y, length, 2.2, colour, 1.1, 0.34) +
      rect(x + length * 0.22, y - 2.2, length * 0.5, 2.2, colour, 1.1, 0.34)
    );
  });
}

function ridge(stage: Stage, height: number, swing: number, steps: number): string {
  const points = Array.from({ length: steps + 3 }, (_, index): [number, number] => [
    ((index - 1) / steps) * stage.w,
    height + stage.between(-swing, swing),
  ]);
  return curve(points, stage.h + 2);
}

export const sea: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const horizon = ground - size * 0.16;
  const depth = h - horizon;
  const glitter = stage.times(11, (index) => {
    const y = horizon + 1.2 + (index / 11) ** 1.5 * depth;
    const half = size * (0.34 - index * 0.012) * stage.between(0.35, 1);
    return rect(
      x - half + stage.between(-3, 3),
      y,
      half * 2,
      0.8 + index * 0.16,
      c.light,
      0.7,
      0.75 - index * 0.045,
    );
  });
  const wave = (y: number, length: number, height: number) => {
    const count = Math.ceil(w / length) + 1;
    const start = -stage.between(0, length);
    const crests = stage.times(count, () => `q${n(length / 2)} ${n(-height * 2)} ${n(length)} 0`);
    return `M${n(start)} ${n(y)}${crests}V${n(h + 2)}H${n(start)}Z`;
  };
  return {
    back:
      sky(stage, horizon) +
      clouds(stage, horizon * 0.12, horizon * 0.72, 6) +
      rect(0, horizon, w, depth + 1, stage.fade({ 0: mix(c.mid, c.soft, 0.35), 0.5: c.mid, 1: c.deep })) +
      glitter,
    front:
      shape(wave(ground + 1, 19, 1.5), c.mid, 0.9) +
      shape(wave(ground + (h - ground) * 0.42, 26, 2), c.deep) +
      shape(wave(ground + (h - ground) * 0.76, 34, 2.4), c.ink),
  };
};

export const hills: Draw = (stage) => {
  const { h, c, ground, size } = stage;
  const far = ground - size * 0.3;
  const layers = stage.times(3, (index) => {
    const y = far + (ground - far) * (index / 3);
    return shape(ridge(stage, y, 7 - index, 4 + index), stage.haze(0.86 - index * 0.2));
  });
  const rows = stage.times(7, (index) => {
    const y = ground + 2 + index * index * 0.9;
    return line(
      curve([
        [-5, y + 5],
        [stage.x, y],
        [stage.w + 5, y + 7],
      ]),
      c.mid,
      0.5 + index * 0.16,
      0.45,
    );
  });
  return {
    back: sky(stage, far + 8, { low: 0.7 }) + clouds(stage, 6, far * 0.7, 5) + layers,
    front:
      shape(
        curve(
          [
            [-5, ground + 5],
            [stage.x * 0.5, ground + 1],
            [stage.x, ground - 0.6],
            [stage.w + 5, ground + 6],
          ],
          h + 2,
        ),
        c.deep,
      ) +
      rows +
      shape(ridge(stage, h - (h - ground) * 0.22, 3, 5), c.ink),
  };
};

export const peaks: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const mountain = (px: number, top: number, half: number, tone: number) => {
    const foot = ground + 4;
    const fall = foot - top;
    const jag = [0.16, 0.3, 0.2].map(
      (share, index) =>
        [px - half * share + index * half * 0.2, top + fall * (0.3 + (index % 2) * 0.1)] as const,
    );
    return (
      shape(
        polygon([
          [px, top],
          [px + half, foot],
          [px - half, foot],
        ]),
        stage.haze(tone),
      ) +
      shape(
        polygon([
          [px, top],
          [px + half, foot],
          [px + half * 0.12, foot],
          [px - half * 0.1, top + fall * 0.52],
          [px + half * 0.12, top + fall * 0.3],
        ]),
        stage.haze(tone - 0.17),
      ) +
      shape(
        polygon([
          [px, top],
          [px + half * 0.3, top + fall * 0.3],
          [px + half * 0.12, top + fall * 0.24],
          ...jag.reverse(),
        ]),
        c.light,
        0.95,
      )
    );
  };
  const top = ground - size * 1.02;
  return {
    back:
      stage.fill(c.soft) +
      sky(stage, ground, { low: 2.05, size: 0.2 }) +
      clouds(stage, top * 0.6, ground - size * 0.4, 4) +
      mountain(x - size * 0.72, top + size * 0.42, size * 0.66, 0.82) +
      mountain(x + size * 0.8, top + size * 0.36, size * 0.7, 0.8) +
      mountain(x + size * 0.08, top, size * 0.86, 0.62) +
      (w > h ? mountain(x - size * 1.7, top + size * 0.5, size * 0.7, 0.76) : ""),
    front:
      shape(ridge(stage, ground + 2, 1.6, 6), c.light) +
      shape(ridge(stage, h - (h - ground) * 0.4, 2.5, 5), c.soft),
  };
};

export const dunes: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const dune = (y: number, peak: number, height: number, tone: number, light: string) => {
    const crest = [
      [-6, y + height * 0.6],
      [peak * 0.55, y + height * 0.2],
      [peak, y - height * 0.5],
    ] as const;
    return (
      shape(
        curve([...crest, [peak + (w - peak) * 0.5, y + height * 0.3], [w + 6, y + height * 0.1]], h + 2),
        light,
      ) +
      shape(
        `${curve([
          [peak, y - height * 0.5],
          [peak - size * 0.16, y + height],
          [peak + size * 0.1, y + height * 2.6],
          [peak - size * 0.2, h + 2],
        ])}L${n(w + 6)} ${n(h + 2)}L${n(w + 6)} ${n(y + height * 0.1)}${curve([
          [w + 6, y + height * 0.1],
          [peak + (w - peak) * 0.5, y + height * 0.3],
          [peak, y - height * 0.5],
        ]).replace("M", "L")}Z`,
        stage.haze(tone),
      )
    );
  };
  return {
    back:
      sky(stage, ground, { low: 1.5, size: 0.3 }) +
      dune(ground - size * 0.2, x + size * 0.7, size * 0.12, 0.8, c.soft) +
      dune(ground - size * 0.06, x - size * 0.55, size * 0.1, 0.66, mix(c.soft, c.light, 0.25)),
    front: dune(ground + 4, w * 0.42, 6, 0.45, mix(c.mid, c.soft, 0.55)),
  };
};

export const forest: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const trunks = (count: number, width: number, colour: string, opacity = 1) =>
    stage.times(count, () => {
      const left = stage.between(-4, w);
      const lean = stage.between(-1.6, 1.6);
      const wide = width * stage.between(0.7, 1.3);
      return shape(
        polygon([
          [left, -2],
          [left + wide * 0.7, -2],
          [left + wide + lean, h],
          [left + lean, h],
        ]),
        colour,
        opacity,
      );
    });
  const near = (left: number, wide: number) =>
    shape(
      `M${n(left)} -2Q${n(left + 2)} ${n(h * 0.6)} ${n(left - 3)} ${n(h + 2)}H${n(left + wide + 3)}Q${n(left + wide - 2)} ${n(h * 0.6)} ${n(left + wide)} -2Z`,
      c.ink,
    ) +
    line(
      `M${n(left + wide * 0.5)} ${n(h * 0.34)}q${n(wide)} ${n(-h * 0.05)} ${n(wide * 1.5)} ${n(-h * 0.16)}`,
      c.ink,
      1.3,
    );
  return {
    back:
      stage.fill(stage.fade({ 0: c.mid, 0.55: c.soft, 0.8: c.light, 1: c.soft })) +
      disc(x, ground - size * 0.5, size * 1.1, stage.glow(c.light, 0.95)) +
      trunks(w / 7, 1.6, stage.haze(0.82)) +
      trunks(w / 13, 3, stage.haze(0.62), 0.9) +
      disc(x, ground - size * 0.45, size * 0.66, stage.glow(c.light, 0.9)),
    front:
      shape(ridge(stage, ground + 1, 1.4, 7), c.deep) +
      stage.times(w / 4, () => {
        const [px, up] = [stage.between(0, w), stage.between(3, 8)];
        return line(
          `M${n(px)} ${n(ground + 4)}q${n(stage.between(-2, 2))} ${n(-up * 0.6)} ${n(stage.between(-3, 3))} ${n(-up)}`,
          c.deep,
          0.7,
        );
      }) +
      shape(ridge(stage, h - (h - ground) * 0.35, 2.2, 6), c.ink) +
      near(w * 0.02, 7) +
      near(w * 0.93, 6),
  };
};

export const night: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const moon = size * 0.44;
  const y = ground - size * 0.62;
  const crater = (px: number, py: number, r: number) =>
    disc(x + moon * px, y + moon * py, moon * r, c.soft, 0.35);
  return {
    back:
      stage.fill(stage.fade({ 0: c.ink, 0.55: c.deep, 1: c.mid })) +
      stars(stage, ground * 0.85, 46) +
      disc(x, y, moon * 2.4, stage.glow(c.light, 0.4)) +
      disc(x, y, moon, c.light) +
      crater(-0.5, -0.3, 0.22) +
      crater(0.56, 0.2, 0.16) +
      crater(0.2, -0.66, 0.12) +
      crater(-0.62, 0.28, 0.1) +
      shape(ridge(stage, ground - size * 0.14, 5, 5), stage.haze(0.5)) +
      shape(ridge(stage, ground - size * 0.05, 4, 6), stage.haze(0.36)),
    front: shape(ridge(stage, ground + 0.6, 0.8, 6), c.ink) + rect(0, ground + 4, w, h, c.ink),
  };
};

export function stars(stage: Stage, below: number, count: number): string {
  return stage.times(count * Math.max(1, stage.w / 120), () => {
    const bright = stage.random();
    return disc(
      stage.between(0, stage.w),
      stage.between(0, below),
      0.18 + bright ** 3 * 0.62,
      stage.c.light,
      0.45 + bright * 0.5,
    );
  });
}

export const space: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const r = Math.max(w, h) * 0.95;
  const [px, py] = [x - size * 0.3, ground + r - size * 0.02];
  const far = size * 0.19;
  const [fx, fy] = [x + size * 0.52, ground - size * 1.0];
  return {
    back:
      stage.fill(stage.fade({ 0: c.ink, 0.7: mix(c.ink, c.deep, 0.7), 1: c.deep })) +
      `<g transform="rotate(-24 ${n(w / 2)} ${n(h / 2)})">${`<ellipse cx="${n(w * 0.5)}" cy="${n(h * 0.4)}" rx="${n(w * 0.9)}" ry="${n(h * 0.22)}" fill="${stage.glow(c.mid, 0.6)}"/>`}</g>` +
      stars(stage, h, 80) +
      disc(fx, fy, far, stage.fade({ 0: c.soft, 1: c.mid }, true)) +
      `<ellipse cx="${n(fx)}" cy="${n(fy)}" rx="${n(far * 1.85)}" ry="${n(far * 0.42)}" fill="none" stroke="${c.spark}" stroke-width="${n(far * 0.13)}" transform="rotate(-18 ${n(fx)} ${n(fy)})"/>` +
      shape(`M${n(fx - far)} ${n(fy)}A${n(far)} ${n(far)} 0 0 1 ${n(fx + far)} ${n(fy)}Z`, c.soft, 0.9) +
      disc(px, py, r * 1.03, c.soft, 0.25) +
      disc(px, py, r, stage.fade({ 0: c.soft, 0.04: c.mid, 0.16: c.deep, 0.4: c.ink })),
    dark: true,
  };
};

export const deep: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const shafts = stage.times(7, (index) => {
    const top = x + (index - 3) * size * 0.17;
    const wide = stage.between(3, 8);
    const lean = (index - 3) * size * 0.2;
    return shape(
      polygon([
        [top, -2],
        [top + wide, -2],
        [top + wide * 2.2 + lean, h],
        [top + lean - wide, h],
      ]),
      c.light,
      0.09,
    );
  });
  const bubbles = stage.times(16, () =>
    ring(
      x + stage.between(-size * 0.7, size * 0.7),
      stage.between(4, ground),
      stage.between(0.5, 1.9),
      c.light,
      0.35,
      0.6,
    ),
  );
  const weed = stage.times(w / 9, () => {
    const [px, up, bend] = [stage.between(0, w), stage.between(8, 26), stage.between(2, 5)];
    return line(
      `M${n(px)} ${n(h)}q${n(bend)} ${n(-up * 0.3)} 0 ${n(-up * 0.5)}t0 ${n(-up * 0.5)}`,
      stage.haze(stage.between(0.05, 0.35)),
      stage.between(1.2, 2.6),
    );
  });
  return {
    back:
      stage.fill(stage.fade({ 0: c.soft, 0.25: c.mid, 0.7: c.deep, 1: c.ink })) +
      disc(x, -6, size * 0.95, stage.glow(c.light, 0.8)) +
      shafts +
      bubbles,
    front:
      shape(ridge(stage, ground + (h - ground) * 0.55, 3, 5), mix(c.ink, c.deep, 0.4)) +
      weed +
      shape(ridge(stage, h - 4, 2, 6), c.ink),
    dark: true,
  };
};

export const snow: Draw = (stage) => {
  const { w, h, c, ground, size } = stage;
  const pine = (px: number, foot: number, tall: number, tone: string) =>
    stage.times(3, (index) => {
      const top = foot - tall + index * tall * 0.24;
      const half = tall * (0.13 + index * 0.07);
      return shape(
        polygon([
          [px, top],
          [px + half, top + tall * 0.42],
          [px - half, top + tall * 0.42],
        ]),
        tone,
      );
    });
  const wood = (count: number, foot: number, tall: number, tone: string) =>
    stage.times(count, () =>
      pine(stage.between(0, w), foot + stage.between(-1, 2), tall * stage.between(0.7, 1.2), tone),
    );
  return {
    back:
      stage.fill(stage.fade({ 0: mix(c.deep, c.mid, 0.4), 0.5: c.mid, 0.85: c.soft })) +
      disc(stage.x, ground - size * 0.55, size * 1.1, stage.glow(c.light, 0.6)) +
      wood(w / 5, ground - size * 0.05, size * 0.34, stage.haze(0.78)) +
      shape(ridge(stage, ground - size * 0.05, 2, 4), mix(c.soft, c.light, 0.4)) +
      wood(w / 14, ground, size * 0.46, stage.haze(0.52)),
    front:
      shape(ridge(stage, ground + 0.5, 1.2, 4), c.light) +
      shape(ridge(stage, h - (h - ground) * 0.4, 2.4, 4), mix(c.light, c.soft, 0.4)) +
      stage.times(w * 0.7, () =>
        disc(stage.between(0, w), stage.between(0, h), stage.between(0.25, 1), "#ffffff", 0.85),
      ),
  };
};

export const aurora: Draw = (stage) => {
  const { w, h, c, ground, size } = stage;
  const curtain = (foot: number, colour: string, opacity: number) => {
    const strips = 34;
    const wide = (w + 20) / strips;
    return stage.times(strips, (index) => {
      const bend = Math.sin(index * 0.33 + foot) + 0.5 * Math.sin(index * 0.71 + foot * 2);
      const y = foot + bend * size * 0.09;
      const tall = size * (0.4 + 0.16 * Math.sin(index * 1.7 + foot));
      return rect(
        index * wide - 10,
        y - tall,
        wide * 1.05,
        tall,
        colour,
        wide * 0.5,
        opacity * (0.75 + 0.25 * Math.sin(index * 2.3)),
      );
    });
  };
  const light = (colour: string) =>
    stage.fade({ 0: [colour, 0], 0.6: [colour, 0.55], 0.95: [colour, 0.95], 1: [colour, 0] });
  return {
    back:
      stage.fill(stage.fade({ 0: c.ink, 1: mix(c.ink, c.deep, 0.8) })) +
      stars(stage, ground, 60) +
      curtain(ground * 0.44, light(c.mid), 0.6) +
      curtain(ground * 0.62, light(c.spark), 0.62) +
      curtain(ground * 0.76, light(c.soft), 0.5) +
      shape(ridge(stage, ground - size * 0.06, 4, 6), stage.haze(0.12)),
    front:
      shape(ridge(stage, ground + 0.5, 1, 5), c.light) +
      shape(ridge(stage, h - (h - ground) * 0.35, 2, 4), c.soft),
    dark: true,
  };
};
