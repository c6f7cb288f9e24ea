import type { Changed } from "zui/core/Node";
import { Skin } from "zui/core/Skin";
import type { Icon } from "zui/display/Icon";
import type { FormGroup } from "zui/input/FormGroup";
import { requiredMark } from "zui/input/requiredMark";
import type { Theme } from "zui/input/Theme";

/** Gives a group's label its look, and a required group its mark. */
export class FormGroupSkin extends Skin<FormGroup> {
  private mark: Icon | null = null;

  constructor(readonly theme: Theme) {
    super();
    this.properties = {
      labelText: { size: theme.textSize, color: theme.textColor, font: theme.textFont },
    };
  }

  protected override update(changed: Changed<FormGroup>): void {
    const target = this.target!;
    if (changed.required) this.mark = requiredMark(target, this.theme, this.mark, target.required);
    if (changed.required || changed.height) this.updateRequiredPosition();
  }

  /** Places the mark beside the inputs, below the label. */
  private updateRequiredPosition(): void {
    const { target, mark } = this;
    if (!mark) return;
    const { paddingTop } = target!.layout;
    mark.y = Math.trunc((target!.height - paddingTop - mark.height) / 2) + paddingTop;
  }
}
