import { Base64 } from "zcore/crypto/Base64";
import { valueNamed } from "zcore/Enum";
import { capitalize } from "zcore/util/Strings";
import {
  AccountToken,
  AnonymousProfileToken,
  IdentityToken,
  ProfileToken,
  Token,
  type TokenRecord,
} from "zxol/account/auth/Token";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** What a token says about itself, in the middle of its text. */
interface Claims {
  readonly sub?: string;
  /** In seconds, like all times in a token. */
  readonly exp?: number;
  readonly userAccountId?: string;
  readonly email?: string;
  readonly device?: string;
  readonly subscription?: string;
  readonly userProfileId?: string;
  readonly sessionCount?: number;
  readonly lastLoginDate?: number;
  readonly anonymousUserId?: string;
  readonly firstName?: string;
  readonly lastName?: string;
  readonly gender?: string;
  readonly identityProvider?: string;
  readonly identityId?: string;
}

const types = new Map<string, new (native: TokenRecord) => Token>([
  ["UserAccount", AccountToken],
  ["UserProfile", ProfileToken],
  ["Anonymous", AnonymousProfileToken],
  ["Identity", IdentityToken],
  ["ChangePassword", Token],
]);

export const TokenBuilder = {
  /** Null for a token of a kind that the app has no use for. Throws where the text of the token can't be read. */
  build(record: TokenRecord): Token | null {
    const Type = types.get(record.TokenType);
    if (!Type) return null;
    const token = new Type(record);
    const claims = readClaims(token.id);
    token.accountId = claims.userAccountId ?? null;
    token.email = claims.email ?? null;
    token.deviceId = claims.device ?? null;
    token.expires = claims.exp === undefined ? null : claims.exp * 1000;
    token.scope = scopeOf(claims.sub ?? "");
    populate(token, claims);
    return token;
  },

  /** Builds the tokens that the app can use, and leaves out unreadable ones. */
  buildAll(records: Iterable<TokenRecord>): Token[] {
    return Array.from(records).flatMap((record) => {
      try {
        return TokenBuilder.build(record) ?? [];
      } catch {
        return [];
      }
    });
  },

  /**
   * Builds tokens that the service has just given, which are therefore valid. If one seems to have expired, the
   * device's clock is ahead; the service says when the token is over.
   */
  buildNew(records: Iterable<TokenRecord>): Token[] {
    const tokens = TokenBuilder.buildAll(records);
    for (const token of tokens) if (token.expired) token.expires = Infinity;
    return tokens;
  },
};

function readClaims(text: string): Claims {
  return JSON.parse(Base64.decode(text.split(".")[1] ?? "")) as Claims;
}

function scopeOf(subject: string): TokenScope | null {
  const name = capitalize(subject);
  return name === "EPG" ? TokenScope.Epg : valueNamed(TokenScope, name);
}

function populate(token: Token, claims: Claims): void {
  if (token instanceof AccountToken) token.subscriptionId = claims.subscription ?? null;
  if (token instanceof ProfileToken) {
    const { userProfileId, sessionCount, lastLoginDate } = claims;
    token.profileId = userProfileId ?? null;
    token.sessionCount = sessionCount ?? null;
    if (lastLoginDate !== undefined) token.lastLoginDate = new Date(lastLoginDate * 1000);
  }
  if (token instanceof AnonymousProfileToken) {
    token.anonymousProfileId = claims.anonymousUserId ?? null;
    token.subscriptionId = claims.subscription ?? null;
  }
  if (token instanceof IdentityToken) {
    const { identityProvider, identityId, firstName, lastName, gender } = claims;
    token.identityProvider = identityProvider ?? null;
    token.identityId = identityId ?? null;
    token.firstName = firstName ?? null;
    token.lastName = lastName ?? null;
    if (/^male$/i.test(gender ?? "")) token.male = true;
    if (/^female$/i.test(gender ?? "")) token.female = true;
  }
}
