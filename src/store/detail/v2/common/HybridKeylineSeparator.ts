import { addKeylineHorizontal } from "store/style/Rectangles";
import { DataComponent } from "zui/core/DataComponent";

/** A line across the whole page, above one of its parts, which shows and hides with that part. */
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
