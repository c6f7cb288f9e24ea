/** What a failed request has to know of the account. `AccountModel` implements it. */
export abstract class AccountState {
  /** Whether somebody is signed in. */
  abstract readonly active: boolean;
}
