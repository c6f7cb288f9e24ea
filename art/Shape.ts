import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import init, { type Path } from "pathkit-wasm/bin/pathkit.js";
import { drawn, type Command, type Contour } from "./outline";

// Given its own code, since the package would fetch that, and Node.js fetches no files.
const kit = await init({
  wasmBinary: readFileSync(createRequire(import.meta.url).resolve("pathkit-wasm/bin/pathkit.wasm")),
});

/** A filled outline. Every operation gives a new one. */
export class Shape {
  constructor(private readonly path: Path) {}

  add(...others: Shape[]): Shape {
    return this.combine(others, kit.PathOp.UNION);
  }

  cut(...others: Shape[]): Shape {
    return this.combine(others, kit.PathOp.DIFFERENCE);
  }

  within(...others: Shape[]): Shape {
    return this.combine(others, kit.PathOp.INTERSECT);
  }

  move(x: number, y: number): Shape {
    return this.transform(1, 0, x, 0, 1, y);
  }

  scale(x: number, y = x): Shape {
    return this.transform(x, 0, 0, 0, y, 0);
  }

  /** Leans to the right, as the headings do. */
  skew(degrees: number): Shape {
    return this.transform(1, -Math.tan((degrees * Math.PI) / 180), 0, 0, 1, 0);
  }

  turn(degrees: number, x = 12, y = 12): Shape {
    const angle = (degrees * Math.PI) / 180;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    return this.transform(cos, -sin, x - cos * x + sin * y, sin, cos, y - sin * x - cos * y);
  }

  /** The other way round, left for right. */
  mirror(x = 12): Shape {
    return this.transform(-1, 0, 2 * x, 0, 1, 0);
  }

  grow(width: number): Shape {
    return this.add(stroke(this.path, 2 * width));
  }

  get bounds() {
    const { fLeft: left, fTop: top, fRight: right, fBottom: bottom } = this.path.computeTightBounds();
    return { left, top, right, bottom, width: right - left, height: bottom - top };
  }

  /** The outline as the data of an SVG path. */
  get data(): string {
    return this.commands
      .map(([name, ...points]) => name + points.map((value) => Number(value.toFixed(3))).join(" "))
      .join("");
  }

  get commands(): Command[] {
    return drawn(this.contours());
  }

  private contours(): Contour[] {
    const contours: Contour[] = [];
    let contour: Contour = [];
    let [x, y] = [0, 0];
    const to = (bx: number, by: number, cx: number, cy: number, dx: number, dy: number) => {
      if (x !== dx || y !== dy) contour.push([x, y, bx, by, cx, cy, dx, dy]);
      [x, y] = [dx, dy];
    };
    for (const [verb, a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] of this.path.toCmds()) {
      if (verb === kit.MOVE_VERB) {
        contours.push((contour = []));
        [x, y] = [a, b];
      } else if (verb === kit.LINE_VERB) {
        to(x, y, a, b, a, b);
      } else if (verb === kit.CUBIC_VERB) {
        to(a, b, c, d, e, f);
      } else if (verb === kit.CLOSE_VERB) {
        const [startX, startY] = contour[0] ?? [x, y];
        to(x, y, startX, startY, startX, startY);
      } else {
        // A parabola, or an arc of at most a quarter turn: the cubic strays from it by less than a thousandth.
        const weight = verb === kit.CONIC_VERB ? e : 1;
        const pull = ((4 / 3) * weight) / (1 + weight);
        to(x + pull * (a - x), y + pull * (b - y), c + pull * (a - c), d + pull * (b - d), c, d);
      }
    }
    return contours.filter(({ length }) => length > 1);
  }

  private transform(a: number, b: number, c: number, d: number, e: number, f: number): Shape {
    return new Shape(this.path.copy().transform(a, b, c, d, e, f, 0, 0, 1));
  }

  private combine(others: Shape[], operation: unknown): Shape {
    const path = this.path.copy();
    for (const other of others) {
      if (!path.op(other.path, operation)) throw new Error("These outlines can't be combined");
    }
    return new Shape(path);
  }
}

function parse(d: string): Path {
  const path = kit.FromSVGString(d);
  if (!path) throw new Error(`Not a path: ${d}`);
  return path;
}

function stroke(path: Path, width: number): Shape {
  const outline = path.copy().stroke({ width, join: kit.StrokeJoin.ROUND, cap: kit.StrokeCap.ROUND });
  if (!outline?.simplify()) throw new Error("This line has no outline");
  return new Shape(outline);
}

/** A line drawn with a round pen. */
export const line = (d: string, width = 2) => stroke(parse(d), width);

/** A filled area; with a corner radius it grows by that much. */
export function area(d: string, corner = 0): Shape {
  const path = parse(d);
  if (!path.simplify()) throw new Error(`Not an area: ${d}`);
  const shape = new Shape(path);
  return corner ? shape.grow(corner) : shape;
}

export const disc = (x: number, y: number, r: number) =>
  area(`M${x - r} ${y}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0z`);

export const box = (x: number, y: number, width: number, height: number, r = 0) =>
  r
    ? area(
        `M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}` +
          `h${2 * r - width}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - height}a${r} ${r} 0 0 1 ${r} ${-r}z`,
      )
    : area(`M${x} ${y}h${width}v${height}h${-width}z`);

export const nothing = new Shape(kit.NewPath());
