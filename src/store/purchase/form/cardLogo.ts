import type { CreditCardType } from "store/api/commerce/TCreditCard";
import { AssetDisplay } from "zui/display/AssetDisplay";

export function cardLogo(type: CreditCardType): AssetDisplay {
  return new AssetDisplay("sprites.png", cardLogoPart(type));
}

/** Where the picture sheet has the card's logo. */
export function cardLogoPart({ name }: CreditCardType): string {
  return `cc-${name.toLowerCase()}`;
}
