import { addKeylineHorizontal } from "store/style/Rectangles";
import { DataComponent } from "zui/core/DataComponent";

/** A line across the whole page, above a part of it: it shows while that does. */
export class HybridKeylineSeparator extends DataComponent {
  constructor(companion: DataComponent, margin: number) {
    super();
    this.height = 1;
    this.enabled = false;
    const line = addKeylineHorizontal(this);
    line.left = line.right = 0 - margin;
    companion.bindValue("visible", this, "visible");
  }
}
