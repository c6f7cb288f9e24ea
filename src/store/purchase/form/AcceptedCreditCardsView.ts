import { CreditCardType } from "store/api/commerce/TCreditCard";
import type { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import { cardLogo } from "store/purchase/form/cardLogo";
import { DataComponent } from "zui/core/DataComponent";
import type { AssetDisplay } from "zui/display/AssetDisplay";

const GAP = 10;

/** The logos of the cards that the store takes. */
export class AcceptedCreditCardsView extends DataComponent {
  declare data: Readonly<SupportedCreditCards> | null;
  private readonly logos = new Map<CreditCardType, AssetDisplay>();

  constructor() {
    super();
    this.height = cardLogo(CreditCardType.Other).height;
  }

  /** Dims all logos but the one of the given type; null dims none. */
  light(lit: CreditCardType | null): void {
    for (const [type, logo] of this.logos) logo.alpha = lit === null || type === lit ? 1 : 0.3;
  }

  protected override updateData({ types }: SupportedCreditCards): void {
    for (const logo of this.logos.values()) this.removeChild(logo);
    this.logos.clear();
    this.width = 0;
    for (const type of types) {
      const logo = this.addChild(cardLogo(type), { x: this.width && this.width + GAP });
      logo.setStyle("isolation", "isolate"); // otherwise the first dimmed logo has the page laid out anew
      this.logos.set(type, logo);
      this.width = logo.x + logo.width;
    }
  }
}
