import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Display } from "zui/display/Display";
import type { GraphicStyle } from "zui/display/GraphicStyle";

/** A box with a fill, a stroke inside its edges, and round corners. */
export class Rectangle extends observed(Display, {
  fill: null as GraphicStyle | null,
  stroke: null as GraphicStyle | null,
  strokeThickness: 0,
  radiusTopLeft: 0,
  radiusTopRight: 0,
  radiusBottomLeft: 0,
  radiusBottomRight: 0,
}) {
  override get strokeThickness(): number {
    return super.strokeThickness;
  }

  override set strokeThickness(thickness: number) {
    super.strokeThickness = Math.max(0, thickness);
    this.childOffset = 0 - Math.trunc(this.strokeThickness);
  }

  /** All four corners at once. */
  set radius(radius: number) {
    this.radiusTopLeft = this.radiusTopRight = this.radiusBottomLeft = this.radiusBottomRight = radius;
  }

  override setState(state: string): void {
    super.setState(state);
    this.fill?.setState(state);
    this.stroke?.setState(state);
  }

  override addedToStage(): void {
    super.addedToStage();
    // Off the stage, the display doesn't hear of changed styles.
    if (this.fill?.altered) this.invalidateProperty("fill");
    if (this.stroke?.altered) this.invalidateProperty("stroke");
  }

  override styleChanged(style: GraphicStyle): void {
    super.styleChanged(style);
    if (style === this.fill) this.invalidateProperty("fill");
    if (style === this.stroke) this.invalidateProperty("stroke");
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const resized = changed.width || changed.height;
    if (changed.stroke || changed.strokeThickness || (resized && this.strokeThickness)) this.drawStroke();
    if (changed.fill || changed.strokeThickness) this.drawFill();
    const corners =
      changed.radiusTopLeft ||
      changed.radiusTopRight ||
      changed.radiusBottomLeft ||
      changed.radiusBottomRight;
    if (corners || (resized && this.isRounded)) this.drawCorners();
  }

  private get isRounded(): boolean {
    return (
      this.radiusTopLeft > 0 ||
      this.radiusTopRight > 0 ||
      this.radiusBottomLeft > 0 ||
      this.radiusBottomRight > 0
    );
  }

  /** The stroke's thickness, as far as it fits into the box. */
  private get drawnStroke(): number {
    const { strokeThickness, width, height } = this;
    return strokeThickness && Math.max(0, Math.min(strokeThickness, width / 2, height / 2));
  }

  protected override writeSize(changed: Changed<Rectangle>): void {
    if (!changed.width && !changed.height && !changed.strokeThickness) return;
    const { width, height, drawnStroke } = this;
    const { style } = this.element;
    if (changed.width || drawnStroke || changed.strokeThickness)
      style.width = width >= 0 ? `${width - 2 * drawnStroke}px` : "";
    if (changed.height || drawnStroke || changed.strokeThickness)
      style.height = height >= 0 ? `${height - 2 * drawnStroke}px` : "";
  }

  private drawStroke(): void {
    const { drawnStroke } = this;
    this.setStyle("borderStyle", drawnStroke > 0 ? "solid" : null);
    this.setStyle("borderWidth", drawnStroke > 0 ? `${drawnStroke}px` : null);
    if (drawnStroke <= 0) return;
    if (this.stroke) this.stroke.applyStroke(this);
    else this.setStyle("borderColor", "transparent");
  }

  private drawFill(): void {
    if (this.fill) {
      this.fill.applyFill(this);
      return;
    }
    this.setStyle("backgroundPosition", null);
    this.setStyle("backgroundImage", null);
    this.setStyle("backgroundColor", null);
  }

  private drawCorners(): void {
    const { width, height, radiusTopLeft, radiusTopRight, radiusBottomLeft, radiusBottomRight } = this;
    const radii = [radiusTopLeft, radiusTopRight, radiusBottomRight, radiusBottomLeft];
    if (radii.every((radius) => radius === radiusTopLeft)) {
      const radius = Math.min(radiusTopLeft, Math.min(width, height) / 2);
      this.setStyle("borderRadius", radiusTopLeft > 0 ? `${radius}px` : null);
      return;
    }
    const share = (room: number, sum: number) => (sum > 0 ? Math.min(1, (room - this.drawnStroke) / sum) : 1);
    const left = share(height, radiusTopLeft + radiusBottomLeft);
    const right = share(height, radiusTopRight + radiusBottomRight);
    const top = share(width, radiusTopLeft + radiusTopRight);
    const bottom = share(width, radiusBottomLeft + radiusBottomRight);
    const shares = [
      Math.min(top, left),
      Math.min(top, right),
      Math.min(bottom, right),
      Math.min(bottom, left),
    ];
    const drawn = radii.map((radius, corner) => `${Math.floor(radius * shares[corner]!)}px`);
    this.setStyle("borderRadius", drawn.join(" "));
  }
}
