import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { AccountAction } from "store/api/account/AccountAction";
import { TAction } from "store/api/TAction";
import { BRAND } from "store/style/Colors";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";

/** A small button in a row of the account's pages. The row's owner tells the buttons apart by their class. */
export abstract class AccountButton extends TouchDataButton {
  constructor(text: string, width: number, isFilled = false, action?: AccountAction) {
    super();
    if (action) this.data = TAction.as(action);
    this.width = dp(width);
    this.height = dp(30);
    if (isFilled) this.fill = new Color(BRAND);
    set(Texts.h4(this.label), { left: 0, right: 0, centerY: 0.5, align: "center" });
    this.label.truncate(text);
  }
}

export class EditButton extends AccountButton {
  constructor(action?: AccountAction) {
    super("Edit", 60, true, action);
  }
}

export class ResetButton extends AccountButton {
  constructor(action?: AccountAction) {
    super("Reset", 60, true, action);
  }
}

export class DeleteButton extends AccountButton {
  constructor(isFilled = false) {
    super("Delete", 60, isFilled);
  }
}

export class AddCreditButton extends AccountButton {
  constructor(action?: AccountAction) {
    super("(Add Credit)", 110, false, action);
  }
}

export class AddCardButton extends AccountButton {
  constructor() {
    super("Add a new card", 130, false, AccountAction.ShowAddCard);
    this.label.align = "left"; // in line with the names of the cards above
  }
}

export class MakeDefaultButton extends AccountButton {
  constructor() {
    super("Make Default", 110);
  }
}
