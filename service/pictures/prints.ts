/*
 * Turns a stage into a scene by joining SVG markup for what lies behind the figure and, in some
 * scenes, for a front layer. Several also return a treat function that rewrites the figure's
 * finished markup with regular expressions. That works as long as colours are written as six
 * lowercase hex digits in double quotes. Most measures derive from the stage's ground line and
 * size, so the backdrop moves and grows with the figure.
 */
import type { Scene } from "./landscapes";
import { mix } from "./palettes";
import { curve, disc, line, n, polygon, rect, ring, shape, type Stage } from "./Stage";

/*
 * Scenes that look made by another hand: a draughtsman, an engraver, a sign maker, somebody with scissors.
 * They redraw the figure too.
 */

type Draw = (stage: Stage) => Scene;

/** The figure as outlines: every area takes the ground's colour, every edge the pen's. */
function drawn(ground: string, pen: string, width: number): (figure: string) => string {
  // A fill of none or a gradient reference doesn't match, so plain lines stay lines and just
  // change their pen. Filling areas with the ground's colour lets a nearer part hide the edges
  // behind it; with none as ground, all edges show through.
  return (figure) =>
    figure
      .replace(/ stroke="#[0-9a-f]{6}"/g, ` stroke="${pen}"`)
      .replace(/ stroke-width="[^"]+"/g, ` stroke-width="${width}"`)
      .replace(
        / fill="#[0-9a-f]{6}"/g,
        ` fill="${ground}" stroke="${pen}" stroke-width="${width}" stroke-linejoin="round"`,
      );
}

/** The figure's own silhouette under it, a little aside: paper on paper. */
function raised(shadow: string, aside: number): (figure: string) => string {
  return (figure) => {
    // Fills and strokes alike become the shadow's colour. The parts lose their own opacity because
    // the group already sets one for the whole, and keeping both would leave pale patches in the
    // shadow.
    const dark = figure.replace(/"#[0-9a-f]{6}"/g, `"${shadow}"`).replace(/ opacity="[^"]+"/g, "");
    return `<g transform="translate(${aside} ${aside})" opacity="0.35">${dark}</g>${figure}`;
  };
}

export const blueprint: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  // Used for the sheet and for the figure's areas alike, so the figure appears to be drawn in
  // lines alone.
  const paper = mix(c.deep, c.mid, 0.35);
  const y = ground - size * 0.5;
  const measure = size * 0.62;
  const grid = (step: number, width: number, opacity: number) =>
    line(
      stage.times(w / step + 1, (index) => `M${n(index * step)} 0V${n(h)}`) +
        stage.times(h / step + 1, (index) => `M0 ${n(index * step)}H${n(w)}`),
      c.light,
      width,
      opacity,
    );
  // The dashes are slipped in by replacing the first closing mark, which suits a helper that
  // returns a single element.
  return {
    back:
      stage.fill(paper) +
      grid(4, 0.12, 0.35) +
      grid(20, 0.25, 0.45) +
      ring(x, y, measure, c.light, 0.35, 0.8).replace("/>", ' stroke-dasharray="3 1.5"/>') +
      line(
        `M${n(x)} ${n(y - measure - 6)}V${n(y + measure + 6)}M${n(x - measure - 6)} ${n(y)}H${n(x + measure + 6)}`,
        c.light,
        0.3,
        0.7,
      ).replace("/>", ' stroke-dasharray="6 1.5 1 1.5"/>') +
      line(
        `M${n(x - measure)} ${n(ground + 4)}H${n(x + measure)}M${n(x - measure)} ${n(ground + 2)}v4M${n(x + measure)} ${n(ground + 2)}v4`,
        c.spark,
        0.5,
      ),
    treat: drawn(paper, c.light, 1.3),
  };
};

export const neon: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const brick = 5;
  const rows = stage.times(h / brick + 1, (row) => {
    // Odd rows move by 6, half a brick of 12, so the joints don't line up.
    const shift = row % 2 ? 6 : 0;
    return `M0 ${n(row * brick)}H${n(w)}${stage.times(w / 12 + 1, (col) => `M${n(col * 12 + shift)} ${n(row * brick)}v${brick}`)}`;
  });
  const tube = drawn("none", c.spark, 1.8);
  return {
    back:
      stage.fill(mix(c.ink, c.deep, 0.45)) +
      line(rows, c.ink, 0.55, 0.9) +
      disc(x, ground - size * 0.5, size * 1.05, stage.glow(c.soft, 0.5)) +
      disc(x, ground - size * 0.45, size * 0.6, stage.glow(c.spark, 0.45)),
    // Three copies lie on one another, the widest first: a faint halo of 5, the coloured tube of
    // 1.8 and a white core of 0.6. In any other order the halo would cover the rest. Opacity is
    // removed first so that the tube is equally bright everywhere.
    treat: (figure) => {
      const plain = figure.replace(/ opacity="[^"]+"/g, "");
      const halo = drawn("none", c.soft, 5)(plain);
      const core = drawn("none", "#ffffff", 0.6)(plain);
      return `<g opacity="0.3">${halo}</g>${tube(plain)}${core}`;
    },
    dark: true,
  };
};

export const engraving: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const horizon = ground - size * 0.1;
  const r = size * 0.47;
  // Sinks the sun: its lowest point lies 0.38 of the radius below the horizon.
  const y = horizon - r * 0.62;
  const strokes = stage.times(horizon / 2, (index) => {
    const at = index * 2 + 1;
    // Strokes thin out towards the horizon. Halfway down the width is about 0.8, and near the
    // horizon it approaches 0.25.
    const width = 0.25 + (1 - at / horizon) ** 1.3 * 1.35;
    // Half the chord of a circle 2 larger than the sun, so the strokes stop short of it and leave
    // a pale rim. With a radius of 30, the row through the centre breaks off 32 to either side.
    // Rows that miss the circle give 0 and run on unbroken.
    const reach = Math.sqrt(Math.max(0, (r + 2) ** 2 - (at - y) ** 2));
    const gap = reach ? `H${n(x - reach)}M${n(x + reach)} ${n(at)}` : "";
    return line(`M0 ${n(at)}${gap}H${n(w)}`, c.ink, width);
  });
  // Lays down a pale area first, to hide what is behind, and then repeats its wavy upper edge
  // downwards in ever thinner lines, never below 0.2. The start height also shifts the wave, so
  // two bands don't run parallel.
  const hatch = (from: number, step: number, height: number, colour: string, width: number) => {
    const points = Array.from({ length: 12 }, (_, index): [number, number] => [
      (index / 11) * (w + 8) - 4,
      from + Math.sin(index * 0.9 + from) * height,
    ]);
    return (
      shape(curve(points, h + 2), c.light) +
      stage.times((h - from) / step, (index) =>
        line(
          curve(points.map(([px, py]) => [px, py + index * step])),
          colour,
          Math.max(0.2, width - index * 0.03),
        ),
      )
    );
  };
  return {
    back: stage.fill(c.light) + strokes + disc(x, y, r, c.spark),
    front: hatch(ground - 0.5, 2.2, 2, c.ink, 0.9) + hatch(ground + (h - ground) * 0.4, 2.4, 3, c.ink, 1.5),
    flat: true,
    reach: 0.62,
  };
};

export const cutouts: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const sheet = (r: number, colour: string, turn: number) => {
    // The thirteenth point falls on the first again, by the remainder, and closes the outline.
    const points = Array.from({ length: 13 }, (_, index): [number, number] => {
      const angle = ((index % 12) / 12) * Math.PI * 2;
      // The two waves keep the radius between 0.83 and 1.17 of r.
      const wobble = r * (1 + 0.11 * Math.sin(angle * 3 + turn) + 0.06 * Math.cos(angle * 5 - turn));
      return [x + Math.cos(angle) * wobble * 1.05, ground - size * 0.5 + Math.sin(angle) * wobble];
    });
    const hole = curve(points);
    // A rectangle somewhat larger than the sheet with the hole inside it. The even-odd rule leaves
    // the hole open whichever way its outline runs.
    const whole = `M-5 -5H${n(w + 5)}V${n(h + 5)}H-5Z${hole}Z`;
    const cut = (fill: string, opacity = 1) =>
      shape(whole, fill, opacity).replace("/>", ' fill-rule="evenodd"/>');
    return `<g transform="translate(0.9 1.6)">${cut(c.ink, 0.3)}</g>${cut(colour)}`;
  };
  // The holes grow from 0.6 to 1.46 of the size while the paper darkens. They must be stacked in
  // this order, as a small hole on top would cover the wider ones.
  return {
    back:
      stage.fill(stage.fade({ 0: c.light, 1: mix(c.light, c.spark, 0.35) })) +
      [0.6, 0.78, 0.98, 1.2, 1.46]
        .map((share, index) =>
          sheet(
            size * share,
            [c.soft, mix(c.soft, c.mid, 0.5), c.mid, mix(c.mid, c.deep, 0.55), c.deep][index] ?? c.deep,
            index * 1.1,
          ),
        )
        .join(""),
    treat: raised(c.ink, 2.2),
  };
};

export const facets: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const step = 15;
  // Two extra columns let the mesh overhang. For a width of 100 there are 9, with knots from about
  // -12 to 123, so a shift of 5 can't bare an edge.
  const cols = Math.ceil(w / step) + 2;
  const rows = Math.ceil(h / step) + 2;
  const knots = Array.from({ length: rows + 1 }, (_, row) =>
    Array.from(
      { length: cols + 1 },
      (_, col) =>
        [(col - 0.8) * step + stage.between(-5, 5), (row - 0.8) * step + stage.between(-5, 5)] as const,
    ),
  );
  const y = ground - size * 0.5;
  const tone = (px: number, py: number) => {
    const far = Math.hypot(px - x, (py - y) * 1.1) / size;
    const scale = [c.light, c.soft, c.mid, c.deep, c.ink];
    // Stopping at 3.98 keeps the next tone within the list of five. A value of 1.15 mixes 15
    // percent of mid into soft.
    const at = Math.min(3.98, Math.max(0, far * 2.3 + stage.between(-0.45, 0.45)));
    return mix(scale[Math.floor(at)] ?? c.light, scale[Math.floor(at) + 1] ?? c.ink, at % 1);
  };
  const triangle = (
    a: readonly [number, number],
    b: readonly [number, number],
    d: readonly [number, number],
  ) => {
    const fill = tone((a[0] + b[0] + d[0]) / 3, (a[1] + b[1] + d[1]) / 3);
    // The stroke in the fill's own colour closes the hairlines between neighbouring triangles.
    return shape(polygon([a, b, d]), fill).replace("/>", ` stroke="${fill}" stroke-width="0.2"/>`);
  };
  return {
    back:
      stage.fill(c.mid) +
      stage.times(rows, (row) =>
        stage.times(cols, (col) => {
          // Neighbouring cells share their knots, so the shifted corners still meet. The cell is
          // split from its upper right to its lower left corner.
          const [a, b] = [knots[row]?.[col], knots[row]?.[col + 1]];
          const [d, e] = [knots[row + 1]?.[col], knots[row + 1]?.[col + 1]];
          return a && b && d && e ? triangle(a, b, d) + triangle(b, e, d) : "";
        }),
      ),
  };
};

export const stamp: Draw = (stage) => {
  const { w, h, c, x, ground, size } = stage;
  const half = size * 0.66;
  // The picture ends 0.14 of the size below the ground. With a size of 100 and the ground at 120,
  // it runs from y 10 to 134.
  const [left, top, wide, tall] = [x - half, ground - size * 1.1, half * 2, size * 1.24];
  const edge = 3.5;
  // Dashes of no length with round caps become dots 2.4 wide, one every 3.4. In the backdrop's
  // dark tone they look like holes bitten out of the pale border.
  const dots = (path: string) =>
    `<path d="${path}" stroke="${c.deep}" stroke-width="2.4" stroke-linecap="round" stroke-dasharray="0 3.4" fill="none"/>`;
  const horizon = ground - size * 0.12;
  const mark = [left + wide * 0.02, top + tall * 0.08] as const;
  return {
    back:
      stage.fill(stage.fade({ 0: c.deep, 1: mix(c.deep, c.mid, 0.3) })) +
      stage.times(w / 6 + h / 6, (index) =>
        line(`M${n(index * 6)} -2L${n(index * 6 - h)} ${n(h)}`, c.mid, 0.25, 0.35),
      ) +
      rect(left - edge + 1.4, top - edge + 2.2, wide + edge * 2, tall + edge * 2, c.ink, 0, 0.35) +
      rect(left - edge, top - edge, wide + edge * 2, tall + edge * 2, c.light) +
      dots(
        `M${n(left - edge)} ${n(top - edge)}h${n(wide + edge * 2)}v${n(tall + edge * 2)}h${n(-wide - edge * 2)}Z`,
      ) +
      rect(left, top, wide, tall, stage.fade({ 0: c.mid, 0.7: c.soft, 1: c.light })) +
      disc(x, horizon - size * 0.34, size * 0.36, c.light, 0.85) +
      rect(left, horizon, wide, top + tall - horizon, c.deep),
    front:
      [9, 7.2].map((r) => ring(mark[0], mark[1], r, c.ink, 0.5, 0.75)).join("") +
      [0, 1, 2, 3]
        .map((index) =>
          line(`M${n(mark[0] + 9)} ${n(mark[1] - 5 + index * 3.2)}q4 -2 8 0t8 0t8 0`, c.ink, 0.5, 0.75),
        )
        .join(""),
    reach: 0.78,
  };
};
