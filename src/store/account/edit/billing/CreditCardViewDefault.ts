import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { AccountAction } from "store/api/account/AccountAction";
import {
  AddCardButton,
  AddCreditButton,
  DeleteButton,
  MakeDefaultButton,
} from "store/account/edit/common/AccountButtons";
import { CreditCardType, TCreditCard } from "store/api/commerce/TCreditCard";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import type { TWallet } from "store/api/commerce/TWallet";
import { Currencies } from "store/api/util/Currencies";
import { cardLogo } from "store/purchase/form/cardLogo";
import { addKeylineHorizontal, outline } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

const SPACE = dp(12);
const LINE = dp(46);
const AFTER_LOGO = SPACE + dp(37);

/** The saved cards, the default one first, and the wallet's credit. */
export class CreditCardViewDefault extends DataContainer {
  private readonly rows = new DataContainer();
  private readonly credit = Texts.h4(new Text());

  constructor() {
    super();
    this.left = this.right = MARGIN;
    this.resizeY = true;
    outline(this);
    set(this.layout, { enabled: true });
    set(this.rows.layout, { enabled: true });
    this.addComponent(this.rows, { left: 0, right: 0, resizeY: true });
    const wallet = this.addComponent(new DataContainer(), { left: 0, right: 0, height: LINE });
    addKeylineHorizontal(wallet);
    wallet.addChild(Texts.h4(new Text()), { x: SPACE, centerY: 0.5 }).value = "Wallet";
    wallet.addComponent(new AddCreditButton(AccountAction.ShowAddCredit("")), { x: dp(70), centerY: 0.5 });
    wallet.addChild(this.credit, { right: SPACE, centerY: 0.5 }).value = Currencies.formatPrice(0);
  }

  /** Whether one of the cards is being changed. */
  set isPending(isPending: boolean) {
    this.enabled = !isPending;
    this.alpha = isPending ? 0.4 : 1;
  }

  setPaymentMethods(
    defaultId: string | null,
    methods: readonly TPaymentMethod[],
    wallet: TWallet | null,
  ): void {
    const { rows, credit } = this;
    rows.removeComponents();
    const cards = methods.filter((method) => method instanceof TCreditCard);
    const isDefault = ({ id }: TCreditCard) => id === defaultId;
    for (const card of [...cards.filter(isDefault), ...cards.filter((card) => !isDefault(card))])
      rows.addComponent(new CreditCardDetails(card, isDefault(card)));
    rows.addComponent(new AddCreditCardDetails());
    if (wallet) credit.value = Currencies.formatPrice(wallet.credit);
  }
}

/** A saved card, with buttons to delete it or make it the default. The default card has neither. */
class CreditCardDetails extends DataContainer {
  constructor(card: TCreditCard, isDefault: boolean) {
    super();
    this.left = this.right = 0;
    this.ariaLabel = card.description;
    this.role = "group";
    const logo = this.addChild(cardLogo(card.type), { x: SPACE });
    logo.y = Math.round((LINE - logo.height) / 2);
    const name = this.addChild(Texts.multilined(Texts.h4(new Text())), { left: AFTER_LOGO, y: dp(12) });
    name.right = forBuild({ phone: SPACE, tablet: dp(200) });
    name.value = `${escapeMarkup(card.description)}${isDefault ? " (Default)" : ""}`;
    name.whenChanged(["height"], () => this.fit(name.y + name.height));
    if (isDefault) return;
    addKeylineHorizontal(this).setStyle("opacity", "0.3");
    this.addComponent(new DeleteButton(true), { right: SPACE, data: card });
    this.addComponent(new MakeDefaultButton(), { right: SPACE + dp(70), data: card });
  }

  /** A phone has no room for a card's name and its buttons in one line. */
  private fit(nameBottom: number): void {
    const top = forBuild({ phone: nameBottom + dp(4), tablet: dp(8) });
    for (const button of this.components) button.y = top;
    const [button] = this.components;
    this.height = Math.max(nameBottom + dp(12), button ? top + button.height + dp(8) : 0);
  }
}

class AddCreditCardDetails extends DataContainer {
  constructor() {
    super();
    this.left = this.right = 0;
    this.height = LINE;
    addKeylineHorizontal(this).setStyle("opacity", "0.3");
    this.addChild(cardLogo(CreditCardType.Other), { x: SPACE, centerY: 0.5 });
    this.addComponent(new AddCardButton(), { x: AFTER_LOGO, centerY: 0.5 });
  }
}
