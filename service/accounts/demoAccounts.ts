import type { Catalogue } from "../catalogue/Catalogue";
import type { Account } from "./Accounts";

export function demoAccounts(_catalogue: Catalogue, _now: number): Account[] {
  return [];
}
