import type { IconName } from "../src/store/style/Icon";
import { area, box, disc, line, nothing, type Shape } from "./Shape";

/*
 * All icons stand on a grid of 24 units, centred at 12, 12, and keep 2 units clear on every side.
 * Lines are 2 wide with round ends and corners, 3 wide in marks that stand alone and are shown small.
 * Solid shapes have corners of radius 1, frames of 2.5.
 * Things are drawn as lines, media controls and marks as solids. A "sign" is a disc with its mark cut out.
 */

const sign = (...mark: Shape[]) => disc(12, 12, 10).cut(...mark);
const circle = (...mark: Shape[]) => line("M3 12a9 9 0 0 1 18 0a9 9 0 0 1-18 0z").add(...mark);
const point = (x: number, y: number, r = 1.35) => disc(x, y, r);

/** The outline of a box with rounded corners. */
const frame = (x: number, y: number, width: number, height: number) =>
  box(x, y, width, height, 2.5).cut(box(x + 2, y + 2, width - 4, height - 4, 0.75));

const plus = line("M12 7.5v9M7.5 12h9");
const minus = line("M7.5 12h9");
const cross = line("M8.5 8.5l7 7M15.5 8.5l-7 7");
const check = line("M7.5 12.4l3.2 3.2 5.8-6.6");
const play = area("M10 8.5l5.8 3.5-5.8 3.5z", 0.75);

const angle = line("M9 5l7 7-7 7");
const chevron = line("M8.5 5.5l6.5 6.5-6.5 6.5", 4);
const sort = area("M9.5 6.5l5.5 5.5-5.5 5.5z", 1);
const arrow = line("M4 12h16M13 5l7 7-7 7");

const wedge = (x: number, width: number) => area(`M${x + 1} 6.5l${width - 2} 5.5${2 - width} 5.5z`, 1);
const forward = wedge(2.5, 9.5).add(wedge(12, 9.5));
const fastForward = wedge(2, 8.3).add(wedge(10, 8.3), line("M21 6.5v11"));
const stepForward = area("M7 6l8.5 6L7 18z", 1).add(line("M18.5 6v12"));

const ribbon = "M6.5 4h11v16.5L12 16.3l-5.5 4.2z";

/** The corners of a star with its point up. */
const star = (points: number, outer: number, inner: number, x = 12, y = 12) =>
  Array.from({ length: 2 * points }, (_, corner) => {
    const angle = (corner * Math.PI) / points;
    const r = corner % 2 ? inner : outer;
    return `${corner ? "L" : "M"}${x + r * Math.sin(angle)} ${y - r * Math.cos(angle)}`;
  }).join("") + "z";
const starLine = line(star(5, 9.4, 4.3, 12, 12.7));
const starArea = area(star(5, 9.4, 4.3, 12, 12.7), 1);
const leftHalf = box(0, 0, 12, 24);

const cog = () => {
  const tooth = area("M10.6 3.2h2.8l.9 3.6H9.7z", 0.8);
  const teeth = Array.from({ length: 8 }, (_, index) => tooth.turn(index * 45));
  return disc(12, 12, 7)
    .add(...teeth)
    .cut(disc(12, 12, 3));
};

const shackle = "M8 11V7.5a4 4 0 0 1 8 0";
const lockBody = frame(4.5, 10, 15, 11.5).add(point(12, 15.75, 1.5));

const television = frame(2, 6, 20, 15);
/** The clapper's stripes are as wide as a line, so that they still show at 16 pixels. */
const clapper = line("M4.2 7.2L20 3", 3.6).cut(line("M8.6 2l2.4 7M14.4.5l2.4 7", 1.6));
const speaker = area("M4.5 9.8h3L12 6v12l-4.5-3.8h-3z", 1);

const bird = disc(16, 7.8, 4.4).add(
  area("M18.8 5.2l3.7-1-2.4 3.6z", 0.3),
  area(
    "M20.4 7.8C20.4 15 15 20.4 8.8 20.4C6.4 20.4 4.2 19.7 2.2 18.4C4.8 18.5 6.9 17.9 8.6 16.7C4.8 15.2 2.3 11 3 5C5.4 7.8 8.3 9.2 11.7 9.4z",
    0.3,
  ),
);

const spinner = () =>
  Array.from({ length: 8 }, (_, index) => disc(12, 4, 2.3 - index * 0.2).turn(-45 * index)).reduce(
    (all, dot) => all.add(dot),
    nothing,
  );

export const icons: Record<IconName, Shape> = {
  ICON_ADD_SIGN: sign(plus),
  ICON_ANGLE_DOWN: angle.turn(90),
  ICON_ANGLE_LEFT: angle.turn(180),
  ICON_ANGLE_RIGHT: angle,
  ICON_ANGLE_UP: angle.turn(-90),
  ICON_BACK: arrow.mirror(),
  ICON_BACKWARD: forward.mirror(),
  ICON_BOOKMARK: area(ribbon, 1),
  ICON_BOOKMARK_EMPTY: line(ribbon),
  ICON_CHEVRON_DOWN: chevron.turn(90),
  ICON_CHEVRON_LEFT: chevron.turn(180),
  ICON_CHEVRON_RIGHT: chevron,
  ICON_CHEVRON_UP: chevron.turn(-90),
  ICON_CIRCLE: disc(12, 12, 10),
  ICON_CIRCLE_BLANK: circle(),
  ICON_CIRCLE_HALF: circle(disc(12, 12, 9).within(leftHalf)),
  ICON_CLOCK: circle(line("M12 7v5.2l3.4 2")),
  ICON_CLOSE_THIN: line("M5 5l14 14M19 5L5 19", 1.25),
  ICON_COG: cog(),
  ICON_CREDIT_CARD: frame(2, 4.5, 20, 15).add(box(3, 8, 18, 3), line("M6.5 15.3h3.5", 1.5)),
  ICON_EXCLAMATION: line("M12 4v9.5", 3).add(point(12, 19, 1.9)),
  ICON_EXCLAMATION_SIGN: sign(line("M12 7v5.8"), point(12, 16.8)),
  ICON_FACEBOOK: box(2, 2, 20, 20, 4).cut(line("M17 7.2h-1.2a2.3 2.3 0 0 0-2.3 2.3V24M10 12.8h6.5", 2.8)),
  ICON_FAST_BACKWARD: fastForward.mirror(),
  ICON_FAST_FORWARD: fastForward,
  ICON_FORWARD: forward,
  ICON_GOOGLE_PLUS: line("M12.3 7.8a5.7 5.7 0 1 0 1.7 4.7H9", 2.4).add(line("M19.5 9.2v6M16.5 12.2h6")),
  ICON_HOME: line("M3 11.5L12 4l9 7.5M5.5 10v10h13V10M12 20v-5.5"),
  ICON_INFO_SIGN: sign(line("M12 11.5v5.5"), point(12, 7.4)),
  ICON_KEY: line("M3.5 16.5a4 4 0 0 1 8 0a4 4 0 0 1-8 0zM10.4 13.6L20 4M15.7 8.3l3 3M18.8 5.2l2.2 2.2"),
  ICON_LOCK: line(shackle + "V11").add(lockBody),
  ICON_MENU: line("M4 6h16M4 12h16M4 18h16"),
  ICON_MINUS_SIGN: sign(minus),
  ICON_OK: line("M3.5 12.8l5.5 5.4L20.5 6", 3),
  ICON_OK_CIRCLE: circle(check),
  ICON_OK_SIGN: sign(check),
  ICON_PAUSE: box(5.5, 5, 4.5, 14, 1).add(box(14, 5, 4.5, 14, 1)),
  ICON_PENCIL: line("M4 20l1-4.5L16.5 4l3.5 3.5L8.5 19zM13.7 6.8l3.5 3.5"),
  ICON_PLAY: area("M8 5.5l10.5 6.5L8 18.5z", 1.25),
  ICON_PLAY_CIRCLE: circle(play),
  ICON_PLAY_SIGN: sign(play),
  ICON_QUESTION_SIGN: sign(
    line("M9.2 9.3a2.85 2.85 0 1 1 4.3 2.45c-.95.55-1.5 1.05-1.5 1.95"),
    point(12, 17.1),
  ),
  ICON_REMOVE: line("M6 6l12 12M18 6L6 18", 3),
  ICON_REMOVE_CIRCLE: circle(cross),
  ICON_REMOVE_SIGN: sign(cross),
  ICON_RESIZE_FULL: line("M14 4h6v6M20 4l-6.5 6.5M10 20H4v-6M4 20l6.5-6.5"),
  ICON_RESIZE_SMALL: line("M20 10h-6V4M14 10l6.5-6.5M4 14h6v6M10 14l-6.5 6.5"),
  ICON_SEARCH: line("M4 10.5a6.5 6.5 0 0 1 13 0a6.5 6.5 0 0 1-13 0zM15.2 15.2L20.5 20.5"),
  ICON_SHARE: line("M18 5.5L6 12l12 6.5").add(disc(18, 5.5, 3), disc(6, 12, 3), disc(18, 18.5, 3)),
  ICON_SORT_DOWN: sort.turn(90),
  ICON_SORT_LEFT: sort.turn(180),
  ICON_SORT_RIGHT: sort,
  ICON_SORT_UP: sort.turn(-90),
  ICON_SPECIAL: line("M12 3.5v17M4.6 7.75l14.8 8.5M4.6 16.25l14.8-8.5", 4),
  ICON_SPINNER: spinner(),
  ICON_STAR: starArea,
  ICON_STAR_EMPTY: starLine,
  ICON_STAR_HALF: starArea.within(leftHalf),
  ICON_STAR_HALF_FILL: starLine.add(starArea.within(leftHalf)),
  ICON_STEP_BACKWARD: stepForward.mirror(),
  ICON_STEP_FORWARD: stepForward,
  ICON_STOP: box(5, 5, 14, 14, 1.5),
  ICON_TWITTER: bird,
  ICON_TYPE_MOVIE: frame(2.5, 9.5, 19, 12).add(clapper),
  ICON_TYPE_TV: television.add(line("M8 3l4 4 4-4")),
  ICON_UNLOCK: line("M8 11V7.5a4 4 0 0 1 7.7-1.5").add(lockBody),
  ICON_USER: line("M8 7.5a4 4 0 0 1 8 0a4 4 0 0 1-8 0zM4 20.5a8 6.5 0 0 1 16 0"),
  ICON_USERS: line(
    "M5 8a3.5 3.5 0 0 1 7 0a3.5 3.5 0 0 1-7 0zM2.5 19.5a6 5.5 0 0 1 12 0M15.5 4.7a3.5 3.5 0 0 1 0 6.6M17.5 14.5a6 5.5 0 0 1 4 5",
  ),
  ICON_VOLUME_OFF: speaker.add(line("M16 9.5l5 5M21 9.5l-5 5")),
  ICON_VOLUME_ON: speaker.add(line("M15.5 9.3a4 4 0 0 1 0 5.4M18.3 6.5a8 8 0 0 1 0 11")),
  ICON_PIN: frame(2, 6.5, 20, 11).add(
    point(6.9, 12, 1.15),
    point(10.3, 12, 1.15),
    point(13.7, 12, 1.15),
    point(17.1, 12, 1.15),
  ),
  ICON_YOUTUBE: box(1.5, 4.5, 21, 15, 4).cut(area("M10.2 8.7l5.2 3.3-5.2 3.3z", 0.6)),
  ICON_BLANK: line("M5.5 3.5h8.5l4.5 4.5v12.5h-13zM13.5 4v4.5H18"),
  ICON_SORT_TV_DOWN: television.add(sort.scale(0.85).turn(90, 10.2, 10.2).move(1.8, 3.3)),
  ICON_SORT_TV_UP: television.add(sort.scale(0.85).turn(-90, 10.2, 10.2).move(1.8, 3.3)),
};
