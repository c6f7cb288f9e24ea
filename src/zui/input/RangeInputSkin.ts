import { DragBehavior } from "zui/behavior/DragBehavior";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";
import { Gradient } from "zui/display/Gradient";
import { GradientColor } from "zui/display/GradientColor";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";
import type { RangeInput } from "zui/input/RangeInput";
import type { Theme } from "zui/input/Theme";
import { ThemeSkin } from "zui/input/ThemeSkin";

const THUMB = 21;

/** A track with a thumb that shows the value. */
export class RangeInputSkin extends ThemeSkin<RangeInput> {
  readonly track = new Rectangle();
  /** The part of the track left of the thumb. */
  readonly amount = new Rectangle();
  readonly thumb = new Rectangle();
  readonly value = new Text();
  readonly dragBehavior = new DragBehavior(this.thumb);

  constructor(theme: Theme) {
    super(theme);
    this.defaultWidth = 150;
    this.minHeight = this.maxHeight = this.defaultHeight = THUMB;
    const { track, amount, thumb, value, dragBehavior } = this;

    track.left = track.right = 0;
    track.height = track.radius = 9;
    track.fill = gradient(
      -90,
      [0xdedede, 0.1],
      [0xffffff, 0.14],
      [0xe7e7e7, 0.41],
      [0xbababa, 0.83],
      [0x909090, 0.85],
    );
    track.stroke = gradient(-90, [0xb0b0b0, 0], [0x808080, 1]);

    amount.width = 20;
    amount.height = amount.radiusTopLeft = amount.radiusBottomLeft = 9;
    amount.fill = gradient(-90, [0x77adf6, 0], [0x2f64b7, 0.85], [0x0d48a8, 0.92]);
    amount.stroke = gradient(-90, [0x4e8ad5, 0], [0x0a3987, 1]);

    thumb.width = thumb.height = thumb.radius = THUMB;
    thumb.fill = gradient(90, [0xa6a6a6, 0], [0xfafafa, 1]);
    thumb.stroke = new Color(0x9d9d9d);

    for (const part of [track, amount, thumb]) this.addChild(part, { strokeThickness: 1, centerY: 0.5 });

    thumb.addChild(value, {
      autoSize: false,
      multiline: true,
      y: 6,
      width: THUMB,
      height: 14,
      size: 8,
      align: "center",
    });
    // Screen readers hear the value from the slider.
    value.setAttribute("aria-hidden", "true");

    dragBehavior.dragStarted.add(() => this.dragStarted());
    dragBehavior.dragUpdated.add(() => this.dragUpdated());
    dragBehavior.dragStopped.add(() => this.dragStopped());
  }

  protected override update(changed: Changed<RangeInput>): void {
    super.update(changed);
    const target = this.target!;
    const resized = changed.width || changed.height;
    if (resized) this.dragBehavior.maximumX = this.room;
    if (!resized && !changed.data && !changed.minimum && !changed.maximum) return;
    const place = Math.round(this.room * this.ratio);
    if (!target.sliderDown) this.thumb.x = place || 0;
    if (!Number.isNaN(place)) this.amount.width = place + 10;
    this.value.value = String(Math.trunc(target.data * 10) / 10);
  }

  /** How far the thumb can go. */
  private get room(): number {
    return this.target!.width - this.thumb.width;
  }

  /** The value's place between the bounds, from 0 to 1; no number where the bounds are equal. */
  private get ratio(): number {
    const { data, minimum, maximum } = this.target!;
    return (data - minimum) / (maximum - minimum);
  }

  private dragStarted(): void {
    this.dragBehavior.minimumY = this.dragBehavior.maximumY = this.thumb.y;
    this.target!.sliderDown = true;
    this.target!.focus();
  }

  private dragUpdated(): void {
    if (this.target!.tracking) this.updateValue();
  }

  private dragStopped(): void {
    this.target!.sliderDown = false;
    this.updateValue();
  }

  private updateValue(): void {
    const target = this.target!;
    target.data = target.minimum + (target.maximum - target.minimum) * (this.thumb.x / this.room);
  }
}

function gradient(rotation: number, ...stops: [color: number, position: number][]): Gradient {
  return new Gradient(
    stops.map(([color, position]) => new GradientColor(color, 1, position)),
    rotation,
  );
}
