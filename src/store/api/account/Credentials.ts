/** What somebody signs in with: an e-mail address with the account's password or a profile's PIN. */
export class Credentials {
  /** For a profile the one whose PIN this is. */
  data: unknown = null;

  constructor(
    readonly username: string,
    readonly password: string,
    /** Stay signed in. */
    readonly autoLogin = false,
  ) {}

  clone(): Credentials {
    const clone = new Credentials(this.username, this.password, this.autoLogin);
    clone.data = this.data;
    return clone;
  }
}
