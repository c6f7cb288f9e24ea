import type { Scene } from "./landscapes";
import { mix } from "./palettes";
import { curve, disc, line, n, polygon, rect, ring, shape, type Stage } from "./Stage";

type Draw = (stage: Stage) => Scene;

/** Dots that grow towards a side, as a cheap press prints them. */
function screen(stage: Stage, colour: string, from: number, to: number, opacity = 1): string {
  const step = 3.4;
  const rows = Math.floor(Math.abs(to - from) / (step * 0.86));
  return stage.times(rows, (row) => {
    const r = (1 - row / rows) * step * 0.58;
    const y = from + Math.sign(to - from) * row * step * 0.86;
    const shift = row % 2 ? step / 2 : 0;
    // One dashed line draws a whole row: round caps on dashes of no length are dots.
    return `<path d="M${n(shift)} ${n(y)}H${n(stage.w + step)}" stroke="${colour}" stroke-width="${n(r * 2)}" stroke-linecap="round" stroke-dasharray="0 ${step}"${opacity < 1 ? ` opacity="${opacity}"` : ""}/>`;
  });
}

export const rays: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const [count, far, y] = [28, w + h, ground - size * 0.42];
  const beam = (index: number) => {
    const at = (turn: number): [number, number] => {
      const angle = ((index * 2 + turn) / count) * Math.PI;
      return [x + Math.cos(angle) * far, y + Math.sin(angle) * far];
    };
    return shape(polygon([[x, y], at(0), at(1)]), c.soft);
  };
  return {
    back:
      stage.fill(c.light) +
      stage.times(count, beam) +
      screen(stage, c.mid, -2, ground * 0.42, 0.9) +
      disc(x, y, size * 0.56, c.spark) +
      disc(x, y, size * 0.47, c.light),
    front:
      rect(0, ground, w, h, c.deep) +
      rect(0, ground, w, 1.2, c.ink) +
      screen(stage, c.ink, h + 2, ground + 3),
    flat: true,
    reach: 0.72,
  };
};

export const rings: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const y = ground - size * 0.5;
  const count = Math.ceil((w + h) / 9);
  return {
    back:
      stage.fill(c.deep) +
      stage.times(count, (index) => {
        const r = (count - index) * 7.5;
        return disc(
          x + Math.sin(index * 0.8) * 1.5,
          y,
          r,
          [c.deep, c.mid, c.ink, c.mid][index % 4] ?? c.deep,
        );
      }) +
      disc(x, y, size * 0.54, c.spark),
    flat: true,
    reach: 0.72,
  };
};

export const blocks: Draw = (stage) => {
  const { w, c, x, ground, size } = stage;
  const y = ground - size * 0.5;
  const unit = size * 0.71;
  const quarter = (left: number, path: string, colour: string) =>
    `<g transform="translate(${n(left)} ${n(y)})scale(${n(unit)})">${shape(path, colour)}</g>`;
  const cells = (left: number, above: string, below: string) =>
    rect(left, -1, unit + 0.1, y + 1, above) + rect(left, y, unit + 0.1, unit + 0.1, below);
  const four = (left: number) =>
    cells(left, c.light, c.deep) +
    quarter(left, "M0 0V1H1A1 1 0 0 0 0 0Z", c.soft) +
    cells(left + unit, c.spark, c.mid) +
    cells(left + unit * 2, c.soft, c.light) +
    cells(left + unit * 3, c.deep, c.spark) +
    quarter(left + unit * 3, "M0 0A1 1 0 0 1 1 -1V0Z", c.light);
  // The four columns around the figure repeat to both edges.
  const start = ((x - unit * 2) % (unit * 4)) - unit * 4;
  return {
    back:
      stage.fill(c.ink) +
      stage.times(w / unit / 4 + 2, (index) => four(start + index * unit * 4)) +
      disc(x, y, size * 0.57, c.light) +
      ring(x, y, size * 0.57, c.ink, 0.9),
    flat: true,
    reach: 0.71,
  };
};

export const deco: Draw = (stage) => {
  const { c, x, ground, size } = stage;
  const fan = (px: number, py: number, r: number) =>
    stage.times(5, (index) => ring(px, py, r * (1 - index * 0.19), c.spark, 0.45, 0.75)) +
    disc(px, py, r * 0.12, c.spark);
  const r = 11;
  // Each row covers the lower half of the one before it, also across the edge of the repeated part.
  const scales = stage.times(9, (row) =>
    stage.times(3, (col) => {
      const [px, py] = [(col - 0.5) * r * 2 + (row % 2 ? r : 0), (row - 4) * r * 0.5];
      return disc(px, py, r, row % 2 ? c.deep : c.ink) + fan(px, py, r);
    }),
  );
  const y = ground - size * 0.54;
  return {
    back:
      stage.fill(stage.repeat(r * 2, r, scales)) +
      stage.fill(stage.fade({ 0: [c.ink, 0.1], 0.6: [c.ink, 0.35], 1: [c.ink, 0.96] })) +
      disc(x, y, size * 0.66, c.ink) +
      ring(x, y, size * 0.64, c.spark, 0.8) +
      ring(x, y, size * 0.6, c.spark, 0.35) +
      disc(x, y, size * 0.57, stage.fade({ 0: c.mid, 1: c.deep })),
    dark: true,
    reach: 0.68,
  };
};

export const contours: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const y = ground - size * 0.5;
  const level = (index: number) => {
    const r = size * (0.4 + index * 0.14);
    const points = Array.from({ length: 15 }, (_, at): [number, number] => {
      const angle = ((at % 14) / 14) * Math.PI * 2;
      const swell = 1 + 0.13 * Math.sin(angle * 3 + index * 0.25) + 0.09 * Math.cos(angle * 2 - index * 0.3);
      return [x + Math.cos(angle) * r * swell * 1.2, y + Math.sin(angle) * r * swell];
    });
    return line(curve(points), index % 4 ? c.mid : c.deep, index % 4 ? 0.35 : 0.75, 0.85);
  };
  return {
    back:
      stage.fill(c.light) +
      disc(x - size * 0.4, y + size * 0.3, size * 1.5, c.soft, 0.35) +
      stage.times((w + h) / size / 0.14, level) +
      stage.times(w / 20 + 1, (index) => rect(index * 20, 0, 0.2, h, c.deep, 0, 0.35)) +
      stage.times(h / 20 + 1, (index) => rect(0, index * 20, w, 0.2, c.deep, 0, 0.35)) +
      line(
        `M-2 ${n(h * 0.9)}C${n(w * 0.25)} ${n(h * 0.6)} ${n(x - size)} ${n(y + size * 0.7)} ${n(x)} ${n(y + size * 0.42)}`,
        c.spark,
        1,
        1,
      ).replace("/>", ' stroke-dasharray="2.6 2.6"/>') +
      disc(x, y, size * 0.5, c.light) +
      ring(x, y, size * 0.5, c.spark, 1.1),
    flat: true,
    reach: 0.72,
  };
};

export const facade: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const [wide, tall] = [size * 0.3, size * 0.36];
  const cols = Math.ceil(w / wide) + 2;
  const rows = Math.ceil(h / tall) + 1;
  const offset = (x - wide / 2) % wide;
  const window = (col: number, row: number) => {
    const [left, top] = [
      offset + (col - 1) * wide + wide * 0.16,
      ground - tall - (row - 1) * tall + tall * 0.16,
    ];
    const [ww, hh] = [wide * 0.68, tall * 0.62];
    const lit = stage.random();
    const glass = lit > 0.62 ? c.spark : lit > 0.42 ? c.light : lit > 0.25 ? c.soft : c.deep;
    const inside = Math.floor(stage.random() * 5);
    const dark = mix(c.deep, c.ink, 0.3);
    const scenes = [
      disc(left + ww * 0.5, top + hh * 0.5, ww * 0.13, dark) +
        shape(
          `M${n(left + ww * 0.22)} ${n(top + hh)}q${n(ww * 0.28)} ${n(-hh * 0.62)} ${n(ww * 0.56)} 0Z`,
          dark,
        ),
      rect(left, top, ww * 0.3, hh, mix(glass, c.mid, 0.6)) +
        rect(left + ww * 0.7, top, ww * 0.3, hh, mix(glass, c.mid, 0.6)),
      line(`M${n(left + ww * 0.5)} ${n(top)}v${n(hh * 0.3)}`, dark, 0.4) +
        shape(
          `M${n(left + ww * 0.36)} ${n(top + hh * 0.42)}l${n(ww * 0.08)} ${n(-hh * 0.14)}h${n(ww * 0.12)}l${n(ww * 0.08)} ${n(hh * 0.14)}Z`,
          dark,
        ),
      shape(`M${n(left + ww * 0.3)} ${n(top + hh)}v${n(-hh * 0.2)}h${n(ww * 0.4)}v${n(hh * 0.2)}Z`, dark) +
        line(
          `M${n(left + ww * 0.5)} ${n(top + hh * 0.8)}q${n(-ww * 0.2)} ${n(-hh * 0.2)} ${n(-ww * 0.12)} ${n(-hh * 0.4)}M${n(left + ww * 0.5)} ${n(top + hh * 0.8)}q${n(ww * 0.16)} ${n(-hh * 0.16)} ${n(ww * 0.1)} ${n(-hh * 0.34)}`,
          dark,
          0.8,
        ),
      "",
    ];
    return (
      rect(left, top, ww, hh, glass) +
      (glass === c.deep ? "" : (scenes[inside] ?? "")) +
      rect(left - ww * 0.06, top + hh, ww * 1.12, tall * 0.05, c.ink) +
      rect(left + ww * 0.48, top, ww * 0.04, hh, c.ink, 0, 0.6)
    );
  };
  return {
    back:
      stage.fill(stage.fade({ 0: mix(c.mid, c.deep, 0.5), 1: c.mid })) +
      stage.times(
        rows,
        (row) =>
          stage.times(cols, (col) => window(col, row)) + rect(0, ground - row * tall, w, 0.5, c.deep, 0, 0.7),
      ),
    front: rect(0, ground, w, h, c.ink),
    flat: true,
    reach: 0.68,
  };
};

export const wallpaper: Draw = (stage) => {
  const { c, x, ground, size } = stage;
  const y = ground - size * 0.5;
  const step = 13;
  const leaf = (px: number, py: number, turn: number) =>
    `<g transform="translate(${n(px)} ${n(py)})rotate(${turn})">${shape("M0 -5.4C3.4 -2 3.4 2 0 5.4C-3.4 2 -3.4 -2 0 -5.4Z", c.mid)}${line("M0 -4.4V4.6", c.deep, 0.4)}${disc(5.2, 0, 1.2, c.spark)}</g>`;
  const leaves = stage.times(4, (row) =>
    stage.times(4, (col) =>
      leaf((col - 1) * step + (row % 2 ? step / 2 : 0), (row - 1) * step, (row + col) % 2 ? 38 : -38),
    ),
  );
  return {
    back:
      stage.fill(c.deep) +
      stage.fill(stage.repeat(step * 2, step * 2, leaves)) +
      disc(x, y, size * 0.69, c.deep) +
      disc(x, y, size * 0.64, c.spark) +
      disc(x, y, size * 0.6, stage.fade({ 0: c.light, 1: c.soft })),
    flat: true,
    reach: 0.72,
  };
};

export const road: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const horizon = ground - size * 0.34;
  const verge = (half: number, colour: string) =>
    shape(
      polygon([
        [x - 0.5, horizon],
        [x + 0.5, horizon],
        [x + half, h + 2],
        [x - half, h + 2],
      ]),
      colour,
    );
  return {
    back:
      rect(0, 0, w, horizon + 1, stage.fade({ 0: c.mid, 0.6: c.soft, 1: c.light })) +
      disc(x, horizon - size * 0.06, size * 0.4, c.spark) +
      stage.times(6, (index) =>
        rect(
          x - size * 0.42,
          horizon - size * 0.34 + index * size * 0.055,
          size * 0.84,
          size * (0.006 + index * 0.004),
          c.soft,
        ),
      ) +
      shape(
        curve(
          [
            [-4, horizon - 5],
            [x * 0.4, horizon - 12],
            [x * 0.75, horizon - 3],
            [x, horizon],
            [x + (w - x) * 0.4, horizon - 6],
            [w + 4, horizon - 14],
          ],
          h,
        ),
        stage.haze(0.55),
      ) +
      rect(0, horizon, w, h, stage.fade({ 0: mix(c.mid, c.soft, 0.3), 1: c.deep })) +
      verge(size * 0.95, mix(c.deep, c.ink, 0.2)) +
      verge(size * 0.84, c.ink) +
      stage.times(8, (index) => {
        const from = horizon + (h - horizon) * (index / 8) ** 2.1;
        const long = (h - horizon) * 0.07 * (0.2 + index * 0.3);
        const half = (from - horizon) * 0.022 + 0.12;
        return shape(
          polygon([
            [x - half, from],
            [x + half, from],
            [x + half * 1.5, from + long],
            [x - half * 1.5, from + long],
          ]),
          c.light,
        );
      }),
  };
};

export const tiles: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const horizon = ground - size * 0.42;
  const rows = Array.from({ length: 9 }, (_, index) => horizon + (h - horizon) * (index / 8) ** 1.8);
  const spread = (index: number, y: number) =>
    x + (index - 12) * size * 0.3 * ((y - horizon) / (h - horizon) + 0.05) * 1.4;
  return {
    back:
      rect(0, 0, w, horizon + 1, stage.fade({ 0: c.ink, 0.7: c.mid, 1: c.soft })) +
      disc(x, horizon, size * 0.9, stage.glow(c.light, 0.8)) +
      rect(0, horizon, w, h, c.ink) +
      rows
        .slice(0, -1)
        .map((top, row) => {
          const bottom = rows[row + 1] ?? h;
          return stage.times(24, (col) =>
            (row + col) % 2
              ? shape(
                  polygon([
                    [spread(col, top), top],
                    [spread(col + 1, top), top],
                    [spread(col + 1, bottom), bottom],
                    [spread(col, bottom), bottom],
                  ]),
                  c.light,
                )
              : "",
          );
        })
        .join(""),
  };
};
