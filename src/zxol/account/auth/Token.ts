import type { TokenScope } from "zxol/account/auth/TokenScope";

/** A token as the service sends it. */
export interface TokenRecord {
  readonly Token: string;
  readonly TokenType: string;
  readonly IsRefreshable?: unknown;
  readonly Expires?: unknown;
  /** The time at which the app asked for a renewal that has had no answer yet. The app adds it to the record. */
  renewalSent?: number | undefined;
}

/** The service's permission to do something until a certain time. `TokenBuilder` makes it. */
export class Token {
  /** Milliseconds before its end from which a token is of no use any more: the request has still to get there. */
  static readonly EXPIRED_TOLERANCE = 10_000;

  accountId: string | null = null;
  deviceId: string | null = null;
  email: string | null = null;
  scope: TokenScope | null = null;
  /** In milliseconds. A token without an end counts as expired. */
  expires: number | null = null;
  /** Whether the service has called the token expired, whatever the device's clock says. */
  refused = false;

  constructor(readonly native: TokenRecord) {}

  /** The text that goes with requests. */
  get id(): string {
    return this.native.Token;
  }

  get expired(): boolean {
    return this.refused || this.expires === null || Date.now() >= this.expires - Token.EXPIRED_TOLERANCE;
  }

  get renewable(): boolean {
    const { IsRefreshable } = this.native;
    return IsRefreshable === true || IsRefreshable === 1 || IsRefreshable === "1";
  }

  /** Leaves out the token's own text, which would let anybody use it. */
  toString(): string {
    return `${this.constructor.name}[scope: ${this.scope?.name}] [expires: ${String(this.native.Expires)}]`;
  }
}

export class AccountToken extends Token {
  subscriptionId: string | null = null;
}

export class ProfileToken extends Token {
  profileId: string | null = null;
  sessionCount: number | null = null;
  lastLoginDate: Date | null = null;
}

export class AnonymousProfileToken extends Token {
  anonymousProfileId: string | null = null;
  subscriptionId: string | null = null;
}

/** A token by which a social network vouches for the customer. */
export class IdentityToken extends Token {
  identityProvider: string | null = null;
  identityId: string | null = null;
  firstName: string | null = null;
  lastName: string | null = null;
  male?: boolean;
  female?: boolean;
}
