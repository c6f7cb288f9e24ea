import { TouchDataButton } from "app/view/common/TouchDataButton";

/** The parts of a sheet that show a button's states. Where one is missing, what was shown before stays. */
export interface PartSprites {
  readonly default?: string;
  readonly pressed?: string;
  readonly disabled?: string;
}

export class SpriteButton extends TouchDataButton {
  constructor(
    sheet: string,
    private readonly partSprites: PartSprites,
    data: unknown = null,
  ) {
    super();
    this.setURI(sheet, partSprites.default ?? null);
    this.data = data;
  }

  protected override drawDefault(): void {
    this.draw("default");
  }

  protected override drawPressed(): void {
    this.draw("pressed");
  }

  protected override drawDisabled(): void {
    this.draw("disabled");
  }

  private draw(state: keyof PartSprites): void {
    const part = this.partSprites[state];
    if (part) this.setPart(part);
  }
}
