import { History } from "store/api/app/history/History";
import { StaticPaths } from "store/api/page/StaticPaths";
import { URI } from "zcore/net/URI";
import { need } from "zinject/need";

const NAME = "Token";

/** The token from a letter's link, which has opened the page or reached the running app. */
export class LetterToken {
  private readonly history = need(History);
  private readonly staticPaths = need(StaticPaths);

  /** Whether the address is a letter's link. */
  static isIn(address: string): boolean {
    return URI.parse(address).parameters.has(NAME);
  }

  get value(): string | null {
    const { parameters } = this.history.entry.url;
    return parameters.get(NAME) ?? new URL(location.href).searchParams.get(NAME);
  }

  /**
   * Removes a used or invalid token from the address. Nobody shall find the token there later, and a user who signs in
   * on the letter's page goes home instead of using it again.
   */
  forget(): void {
    const { history, staticPaths } = this;
    if (history.entry.url.parameters.has(NAME)) history.silentReplace({}, undefined, staticPaths.HOME);
    const address = new URL(location.href);
    if (!address.searchParams.has(NAME)) return;
    address.searchParams.delete(NAME);
    window.history.replaceState(window.history.state, "", address);
  }
}
