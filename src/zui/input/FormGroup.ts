import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Skin } from "zui/core/Skin";
import type { Display } from "zui/display/Display";
import { Text } from "zui/display/Text";
import { DataInput } from "zui/input/DataInput";
import { FormLabelPosition } from "zui/input/FormLabelPosition";

/** Inputs under one label, all of them required or none. */
export class FormGroup extends observed(DataContainer, {
  label: null as string | null,
  labelPosition: FormLabelPosition.Top as FormLabelPosition,
  required: false,
}) {
  readonly labelText = new Text();
  /** Pixels from a label to the inputs below it. */
  protected readonly labelGap: number = 20;

  constructor(skin: Skin | null = null) {
    super();
    const { layout } = this;
    layout.spacingX = 10;
    layout.spacingY = 14;
    layout.enabled = true;
    this.resizeX = this.resizeY = true;
    // Screen readers hear the label from the group.
    this.labelText.setAttribute("aria-hidden", "true");
    this.addChild(this.labelText);
    if (skin) this.skin = skin;
  }

  override addComponentAt(component: DataComponent, index: number): void {
    super.addComponentAt(component, index);
    this.setRequired(component);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.label || changed.labelPosition) this.placeLabel();
    if (changed.required)
      for (let i = 0; i < this.numComponents; i++) this.setRequired(this.getComponentAt(i)!);
  }

  protected override childChange(child: Display, changed: Changed<Display>): void {
    super.childChange(child, changed);
    if (child === this.labelText && (changed.width || changed.height)) this.makeRoom();
  }

  /** The width at which the label goes on in a second line; null for never. */
  protected get widestLabel(): number | null {
    return null;
  }

  protected setRequired(component: DataComponent): void {
    if (component instanceof DataInput) component.required = component.isInRequiredGroup = this.required;
  }

  private placeLabel(): void {
    const { labelText, label } = this;
    labelText.widest = this.widestLabel;
    labelText.value = label;
    this.role = label ? "group" : null;
    this.ariaLabel = label;
    labelText.y = this.labelPosition.name === "Left" ? 10 : 12;
    labelText.validate(); // the label's height may be known by now
    this.makeRoom();
  }

  /** Makes room for the label; called again once that is measured. */
  private makeRoom(): void {
    const { layout, labelText, label } = this;
    const position = label ? this.labelPosition.name : null;
    layout.paddingTop = position === "Top" ? labelText.lastHeight + this.labelGap : 0;
    layout.paddingLeft = position === "Left" ? labelText.lastWidth + 20 : 0;
  }
}
