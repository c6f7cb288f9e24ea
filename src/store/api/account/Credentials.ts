/** What somebody signs in with: an e-mail address with the account's password or a profile's PIN. */
export class Credentials {
  /** The profile that a PIN belongs to. */
  data: unknown = null;

  constructor(
    readonly username: string,
    readonly password: string,
    /** Whether to stay signed in. */
    readonly autoLogin = false,
  ) {}

  clone(): Credentials {
    const clone = new Credentials(this.username, this.password, this.autoLogin);
    clone.data = this.data;
    return clone;
  }
}
