import { dp } from "app/style/Styles";
import { FormTheme } from "store/view/input/FormTheme";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { clamp } from "zcore/util/Floats";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import type { Text } from "zui/display/Text";
import type { DataSelectInput } from "zui/input/DataSelectInput";
import { SelectInputSkin } from "zui/input/SelectInputSkin";

const ARROW = { size: 26, right: 10 };
/** The room for the arrow, right of the text. */
const END = ARROW.size + 2 * ARROW.right;
/** On tablets the box is as wide as its text; on phones its owner says how wide. */
const bounds = forBuild({ phone: null, tablet: { least: dp(290), most: dp(346) } });
const size = dp(forBuild({ phone: 18, tablet: 20 }));

/** A white frame on the page's own ground. */
export class SeriesSelectInputSkin extends SelectInputSkin {
  constructor() {
    super(set(new FormTheme(), { textColor: 0xffffff, textColorFocused: 0xffffff }));
    this.defaultWidth = null;
    this.minWidth = dp(280);
    this.defaultHeight = dp(36);
    const { arrow, label } = this;
    set(arrow, ARROW);
    set(Texts.skew(label), { bold: true, size, right: END });
    if (!bounds) return;
    label.right = null;
    label.whenChanged(["width"], () => this.fitLabel());
  }

  protected override update(changed: Changed<DataSelectInput>): void {
    super.update(changed);
    if (!bounds || !changed.dataLabel) return;
    this.label.element.classList.remove("truncate");
    this.label.autoSize = true;
  }

  protected override updateState(text: Text | null = null): void {
    super.updateState(text);
    this.background.fill = null;
  }

  private fitLabel(): void {
    const { target, label } = this;
    if (!bounds || !target || !label.autoSize) return;
    const { least, most } = bounds;
    const room = most - label.x - END;
    target.width = clamp(label.x + label.width + END, least, most);
    if (label.width <= room) return;
    label.truncate(label.value);
    label.width = room;
  }
}
