/** Decides who may see which page. */
export abstract class PageGuard {
  /** The path for a user who won't sign in. */
  abstract readonly defaultRedirectPath: string;
  /** Whether only a signed-in user may see the page, and nobody is signed in. */
  abstract requiresLogin(path: string): boolean;
  /** The path to show in place of this one: the path itself where the user may see it. */
  abstract verifyPath(path: string): string;
}
