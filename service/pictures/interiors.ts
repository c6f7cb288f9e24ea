import { type Scene, stars } from "./landscapes";
import { mix } from "./palettes";
import { disc, line, n, polygon, rect, ring, shape, type Stage } from "./Stage";

type Draw = (stage: Stage) => Scene;

export const city: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const row = (foot: number, least: number, most: number, tone: string, lit = 0) => {
    let out = "";
    for (let left = -stage.between(0, 8); left < w;) {
      const wide = stage.between(6, 13);
      const tall =
        stage.between(least, most) *
        (1 - 0.35 * Math.max(0, 1 - Math.abs(left + wide / 2 - x) / (size * 0.5)));
      const top = foot - tall;
      out += rect(left, top, wide, h - top, tone);
      if (stage.random() > 0.6) out += rect(left + wide * 0.42, top - tall * 0.16, 0.7, tall * 0.16, tone);
      if (stage.random() > 0.72)
        out += shape(
          polygon([
            [left, top],
            [left + wide, top],
            [left + wide, top - wide * 0.5],
          ]),
          tone,
        );
      for (let y = top + 2.6; y < foot - 2; y += 3.2) {
        for (let at = left + 1.4; at < left + wide - 1.6; at += 2.3) {
          if (stage.random() < lit)
            out += rect(at, y, 1.1, 1.6, stage.random() > 0.25 ? c.light : c.spark, 0, 0.85);
        }
      }
      left += wide + stage.between(-0.3, 0.9);
    }
    return out;
  };
  return {
    back:
      stage.fill(stage.fade({ 0: c.ink, 0.45: c.deep, 0.75: c.mid, 1: c.soft })) +
      stars(stage, ground * 0.4, 24) +
      disc(x, ground - size * 0.5, size * 0.9, stage.glow(c.light, 0.6)) +
      disc(x, ground - size * 0.52, size * 0.36, c.light) +
      row(ground, size * 0.4, size * 0.78, stage.haze(0.62)) +
      row(ground, size * 0.22, size * 0.52, stage.haze(0.34), 0.22),
    front:
      rect(0, ground - 0.4, w, h, c.ink) +
      stage.times(9, (index) =>
        rect(
          stage.between(0, w),
          ground + 2 + index * 2.2,
          stage.between(6, 26),
          0.6,
          index % 3 ? c.soft : c.spark,
          0.3,
          0.32,
        ),
      ),
  };
};

export const rain: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const lamp = (px: number, foot: number, tall: number) =>
    disc(px + tall * 0.16, foot - tall, tall * 0.5, stage.glow(c.spark, 0.85)) +
    line(
      `M${n(px)} ${n(foot)}V${n(foot - tall * 0.94)}q0 ${n(-tall * 0.08)} ${n(tall * 0.12)} ${n(-tall * 0.06)}`,
      c.ink,
      1.1,
    ) +
    disc(px + tall * 0.16, foot - tall + 0.6, tall * 0.045, c.light);
  return {
    back:
      stage.fill(stage.fade({ 0: c.ink, 0.55: c.deep, 0.8: c.mid, 1: c.deep })) +
      stage.times(w / 8, () => {
        const [left, tall] = [stage.between(-4, w), stage.between(size * 0.3, size * 0.95)];
        return rect(left, ground - tall, stage.between(7, 15), tall, stage.haze(stage.between(0.28, 0.44)));
      }) +
      stage.times(w / 3, () =>
        disc(
          stage.between(0, w),
          ground - stage.between(3, size * 0.6),
          stage.between(0.6, 2.2),
          stage.random() > 0.5 ? c.spark : c.soft,
          0.5,
        ),
      ) +
      disc(x, ground - size * 0.4, size * 0.75, stage.glow(c.soft, 0.85)) +
      lamp(x - size * 0.62, ground, size * 0.92) +
      lamp(x + size * 0.95, ground - 1.5, size * 0.6),
    front:
      rect(0, ground - 0.6, w, h, stage.fade({ 0: mix(c.deep, c.mid, 0.5), 0.3: c.deep, 1: c.ink })) +
      stage.times(16, () =>
        rect(
          x + stage.between(-size * 0.5, size * 0.42),
          ground + stage.between(0.5, h - ground),
          stage.between(4, 18),
          0.7,
          stage.random() > 0.4 ? c.spark : c.soft,
          0.35,
          0.5,
        ),
      ) +
      stage.times(w * 0.5, () => {
        const [px, py, long] = [stage.between(0, w + 10), stage.between(-5, h), stage.between(3, 9)];
        return line(`M${n(px)} ${n(py)}l${n(-long * 0.22)} ${n(long)}`, c.light, 0.28, 0.5);
      }),
  };
};

export const room: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const pane = (col: number, row: number) => {
    const [left, top] = [x - size * 0.5 + col * size * 0.34, ground - size * 1.02 + row * size * 0.4];
    const lean = size * 0.16;
    return shape(
      polygon([
        [left, top],
        [left + size * 0.3, top + lean * 0.4],
        [left + size * 0.3, top + size * 0.36 + lean * 0.4],
        [left, top + size * 0.36],
      ]),
      c.soft,
      0.85,
    );
  };
  return {
    back:
      stage.fill(stage.fade({ 0: c.deep, 1: c.mid }, true)) +
      stage.times(w / 9, (index) => rect(index * 9, 0, 4.5, ground, c.deep, 0, 0.22)) +
      disc(x, ground - size * 0.6, size, stage.glow(c.soft, 0.8)) +
      [0, 1, 2].map((col) => pane(col, 0) + pane(col, 1)).join("") +
      rect(0, ground - 1, w, h, stage.fade({ 0: c.deep, 1: c.ink })) +
      rect(0, ground - 3.4, w, 2.6, mix(c.deep, c.ink, 0.3)),
    front: shape(
      `M${n(x - size * 0.4)} ${n(ground + 0.4)}h${n(size * 0.8)}l${n(size * 0.3)} ${n(size * 0.16)}h${n(-size * 1.3)}Z`,
      c.ink,
      0.5,
    ),
  };
};

const curtains: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const folds = (from: number, to: number, edge: number) => {
    const count = Math.max(3, Math.round(Math.abs(to - from) / 5));
    const wide = (to - from) / count;
    return stage.times(count, (index) => {
      const left = from + index * wide;
      const end = (at: number) => at + (edge - at) * 0.1;
      return shape(
        `M${n(left)} -2H${n(left + wide + 0.2)}C${n(left + wide)} ${n(h * 0.5)} ${n(end(left + wide))} ${n(ground * 0.8)} ${n(end(left + wide))} ${n(ground + 2)}H${n(end(left))}C${n(end(left))} ${n(ground * 0.8)} ${n(left)} ${n(h * 0.5)} ${n(left)} -2Z`,
        stage.fade(
          {
            0: mix(c.mid, c.ink, 0.45),
            0.4: c.mid,
            0.7: mix(c.mid, c.soft, 0.35),
            1: mix(c.mid, c.ink, 0.6),
          },
          true,
        ),
      );
    });
  };
  const half = size * 0.5;
  return {
    back:
      stage.fill(stage.fade({ 0: c.ink, 1: mix(c.ink, c.deep, 0.8) })) +
      shape(
        polygon([
          [x - size * 0.06, -2],
          [x + size * 0.06, -2],
          [x + half, ground + 1],
          [x - half, ground + 1],
        ]),
        stage.fade({ 0: [c.light, 0.7], 1: [c.light, 0.18] }),
      ) +
      folds(-3, x - size * 0.6, -6) +
      folds(x + size * 0.6, w + 3, w + 6),
    front: "",
    dark: true,
  };
};

/** The floor of the stage, where the light falls. */
export const spot: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const scene = curtains(stage);
  return {
    ...scene,
    back:
      scene.back +
      rect(0, ground - 1, w, h, stage.fade({ 0: c.deep, 1: c.ink })) +
      `<ellipse cx="${n(x)}" cy="${n(ground)}" rx="${n(size * 0.52)}" ry="${n(size * 0.085)}" fill="${c.light}" opacity="0.85"/>`,
  };
};

export const blinds: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const slats = stage.times(9, (index) => {
    const y = ground - size * 1.04 + index * size * 0.125;
    return shape(
      polygon([
        [x - size * 0.72, y],
        [x + size * 0.6, y - size * 0.16],
        [x + size * 0.6, y - size * 0.09],
        [x - size * 0.72, y + size * 0.07],
      ]),
      c.light,
      0.92,
    );
  });
  return {
    back:
      stage.fill(stage.fade({ 0: c.ink, 0.6: c.deep, 1: c.ink }, true)) +
      disc(x, ground - size * 0.5, size * 1.1, stage.glow(c.mid, 0.9)) +
      slats +
      rect(0, ground, w, h, c.ink),
    reach: 0.74,
  };
};

export const table: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const middle = ground - size * 0.5;
  const check = 7;
  const plate = (px: number, py: number, r: number, food: string) =>
    disc(px + r * 0.08, py + r * 0.12, r, c.ink, 0.25) +
    disc(px, py, r, c.light) +
    ring(px, py, r * 0.76, c.soft, r * 0.05) +
    disc(px, py, r * 0.46, food);
  return {
    back:
      stage.fill(c.mid) +
      stage.times(h / check + 1, (row) =>
        stage.times(w / check + 1, (col) =>
          (row + col) % 2 ? rect(col * check, row * check, check, check, c.light, 0, 0.9) : "",
        ),
      ) +
      plate(x - size * 0.95, middle - size * 0.42, size * 0.24, c.spark) +
      plate(x + size * 0.86, middle + size * 0.5, size * 0.26, c.soft) +
      plate(x + size * 0.72, middle - size * 0.6, size * 0.17, c.deep) +
      plate(x - size * 0.8, middle + size * 0.62, size * 0.18, c.soft) +
      disc(x + size * 0.04, middle + size * 0.06, size * 0.68, c.ink, 0.3) +
      disc(x, middle, size * 0.68, c.light) +
      ring(x, middle, size * 0.56, c.spark, size * 0.018),
    flat: true,
    reach: 0.74,
  };
};
