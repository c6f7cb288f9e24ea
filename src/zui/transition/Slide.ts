import { set } from "zcore/set";
import type { Display } from "zui/display/Display";
import { Direction } from "zui/layout/Direction";
import { TAnimation, type AnimationSettings } from "zui/transition/TAnimation";

interface Place {
  x: number;
  y: number;
}

/** Moves a view to a place; an absent coordinate is 0. */
export class Slide extends TAnimation {
  constructor(x: number | null = null, y: number | null = null, settings?: AnimationSettings) {
    super({ x, y }, settings);
  }

  static to(x: number | null, y: number | null, settings?: AnimationSettings): Slide {
    return new Slide(x, y, settings);
  }

  static x(x: number, settings?: AnimationSettings): Slide {
    return new Slide(x, null, settings);
  }

  static y(y: number, settings?: AnimationSettings): Slide {
    return new Slide(null, y, settings);
  }

  /** Slides a view in this direction, from outside its parent to its place. */
  static on(direction: Direction, settings?: AnimationSettings): Slide {
    const slide = new Slide(null, null, settings);
    slide.pre = (view) => {
      view.moving = false; // else it would keep the position at which another animation leaves it
      view.invalidateProperty("parent");
      view.validate(); // gives the view its size and its place
      slide.position(view.x, view.y);
      set(view, outside(view, opposite[direction.name]));
    };
    // The parent may have another size by now.
    slide.post = (view) => view.invalidateProperty("parent");
    return slide;
  }

  /** Slides a view in this direction, from its place to outside its parent. */
  static off(direction: Direction, settings?: AnimationSettings): Slide {
    const slide = new Slide(null, null, settings);
    slide.pre = (view) => {
      view.validate();
      const { x, y } = { x: view.x, y: view.y, ...outside(view, direction) };
      slide.position(x, y);
    };
    return slide;
  }

  get targetX(): number {
    return this.properties.x ?? 0;
  }

  set targetX(x: number) {
    this.properties.x = x;
  }

  get targetY(): number {
    return this.properties.y ?? 0;
  }

  set targetY(y: number) {
    this.properties.y = y;
  }

  /** Sets the place where every run starts; an absent coordinate stays as it is. */
  from(x: number | null, y: number | null): this {
    this.pre = (view) => {
      if (x !== null) view.x = x;
      if (y !== null) view.y = y;
    };
    return this;
  }

  position(x: number | null, y: number | null): this {
    this.properties.x = x;
    this.properties.y = y;
    return this;
  }

  protected override createCopy(): Slide {
    return new Slide(this.properties.x, this.properties.y);
  }
}

/** The side from which a view comes in; the next one comes from the right, as on turning a page. */
const opposite = {
  next: Direction.previous,
  previous: Direction.next,
  up: Direction.down,
  down: Direction.up,
  left: Direction.right,
  right: Direction.left,
};

function outside(view: Display, side: Direction): Partial<Place> {
  const room = view.parent ?? view;
  switch (side.name) {
    case "left":
    case "next":
      return { x: -view.width };
    case "right":
    case "previous":
      return { x: room.width };
    case "up":
      return { y: -view.height };
    case "down":
      return { y: room.height };
  }
}
