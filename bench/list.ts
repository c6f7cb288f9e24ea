import { ScrollBehavior } from "../src/zui/behavior/ScrollBehavior";
import { Color } from "../src/zui/display/Color";
import type { Display } from "../src/zui/display/Display";
import { Rectangle } from "../src/zui/display/Rectangle";
import { Text } from "../src/zui/display/Text";
import { VirtualDisplay } from "../src/zui/display/VirtualDisplay";
import { Layout } from "../src/zui/layout/Layout";
import { Lib } from "../src/zui/Lib";
import { titleOf } from "./tiles";
import { set } from "../src/zcore/set";

const stripes = [new Color(0x222222), new Color(0x333333)];
const rowHeight = 56;

class Row extends Rectangle {
  private readonly title = new Text();

  constructor() {
    super();
    this.height = rowHeight;
    this.width = innerWidth;
    this.title.left = 16;
    this.title.right = 16;
    this.title.centerY = 0.5;
    this.title.size = 16;
    this.title.color = 0xffffff;
    this.addChild(this.title);
  }

  show(film: number) {
    this.fill = stripes[film % 2]!;
    this.title.truncate(titleOf(film));
  }
}

/** Fills the stage with a list for the finger, whose rows are made and reused as they come into view. */
export function showList(count: number): void {
  const pool: Row[] = [];
  const list = new VirtualDisplay();
  list.all = 0;
  list.clip = true;
  list.layout = set(new Layout(), { cellWidth: innerWidth, cellHeight: rowHeight });
  list.requestChild = (index): Display => {
    const row = pool.pop() ?? new Row();
    row.show(index);
    return row;
  };
  list.releaseChild = (row) => {
    pool.push(row as Row);
    return true;
  };
  list.populate(count);
  Lib.display.addChild(list);
  new ScrollBehavior(list);
}
