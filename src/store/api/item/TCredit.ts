import { TEntity } from "app/model/TEntity";
import { enumeration, type EnumOf } from "zcore/Enum";

export const CreditRole = enumeration({
  Actor: null,
  Director: null,
  Producer: null,
  FilmingLocation: null,
  Voice: null,
  Presenter: null,
  ProductManager: null,
  ExecutiveProducer: null,
  AssociateProducer: null,
  ThemeMusicBy: null,
  Writer: null,
  Guest: null,
  CoStar: null,
  Other: null,
});
export type CreditRole = EnumOf<typeof CreditRole>;

const WRITTEN_OUT: Partial<Record<CreditRole["name"], string>> = {
  FilmingLocation: "Filming Location",
  ProductManager: "Product Manager",
  ExecutiveProducer: "Executive Producer",
  AssociateProducer: "Associate Producer",
  ThemeMusicBy: "Theme Music By",
  CoStar: "Co-Star",
};

export const CreditRoles = {
  toReadableString(role: CreditRole): string {
    return WRITTEN_OUT[role.name] ?? role.name;
  },
};

/** Somebody who had a part in an item. */
export class TCredit extends TEntity {
  static readonly NULL = new TCredit();

  constructor(
    native: unknown = null,
    id = "",
    readonly name = "",
    /** Whom an actor plays. */
    readonly character = "",
    readonly role: CreditRole = CreditRole.Other,
  ) {
    super(native, id, name);
  }
}
