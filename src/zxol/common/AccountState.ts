/** All that a failed request has to know of the account. The account model answers. */
export abstract class AccountState {
  /** Whether somebody is signed in. */
  abstract readonly active: boolean;
}
