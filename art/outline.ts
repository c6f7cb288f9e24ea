/** A stretch of an outline: from, two handles, to. A straight one has its handles on its ends. */
export type Curve = [number, number, number, number, number, number, number, number];
export type Contour = Curve[];
export type Command = ["M" | "L" | "C" | "Z", ...number[]];

const isLine = ([ax, ay, bx, by, cx, cy, dx, dy]: Curve) => ax === bx && ay === by && cx === dx && cy === dy;

/** The drawing commands of an outline whose holes run against what surrounds them, as fonts ask for. */
export function drawn(contours: Contour[]): Command[] {
  const polygons = contours.map(flatten);
  return contours.flatMap((contour, index) => {
    const polygon = polygons[index] ?? [];
    const depth = polygons.filter(
      (other) => other !== polygon && encloses(other, polygon[1] ?? [0, 0]),
    ).length;
    const isHole = depth % 2 === 1;
    return commands(turnsRight(polygon) === isHole ? reversed(contour) : contour);
  });
}

function commands(contour: Contour): Command[] {
  return contour.flatMap((curve, index): Command[] => [
    ...(index === 0 ? [["M", curve[0], curve[1]] satisfies Command] : []),
    isLine(curve) ? ["L", curve[6], curve[7]] : ["C", ...curve.slice(2)],
    ...(index === contour.length - 1 ? [["Z"] satisfies Command] : []),
  ]);
}

const reversed = (contour: Contour) =>
  contour.map(([ax, ay, bx, by, cx, cy, dx, dy]): Curve => [dx, dy, cx, cy, bx, by, ax, ay]).reverse();

type Point = [number, number];

const steps = 8;

function flatten(contour: Contour): Point[] {
  return contour.flatMap(([ax, ay, bx, by, cx, cy, dx, dy]) =>
    Array.from({ length: steps }, (_, step): Point => {
      const t = step / steps;
      const s = 1 - t;
      const mix = (a: number, b: number, c: number, d: number) =>
        s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d;
      return [mix(ax, bx, cx, dx), mix(ay, by, cy, dy)];
    }),
  );
}

const edges = (polygon: Point[]) =>
  polygon.map((from, index): [Point, Point] => [from, polygon[(index + 1) % polygon.length] ?? from]);

/** Whether the polygon runs clockwise on a page, where y grows downwards. */
const turnsRight = (polygon: Point[]) =>
  edges(polygon).reduce((sum, [[ax, ay], [bx, by]]) => sum + ax * by - bx * ay, 0) > 0;

const encloses = (polygon: Point[], [x, y]: Point) =>
  edges(polygon).filter(
    ([[ax, ay], [bx, by]]) => ay > y !== by > y && x < ax + ((y - ay) / (by - ay)) * (bx - ax),
  ).length %
    2 ===
  1;
