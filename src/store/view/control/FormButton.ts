import { ActionRank } from "store/view/control/ActionRank";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";

export class FormButton extends VantoriActionButton {
  constructor(label = "") {
    super();
    this.rank = ActionRank.Secondary;
    this.setLabel(label);
  }

  setLabel(text: string): void {
    this.label.value = text;
  }
}
