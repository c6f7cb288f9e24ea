import type { Account, Profile } from "./accounts/Accounts";
import { demoAccounts } from "./accounts/demoAccounts";
import { type Grant, Tokens } from "./accounts/Tokens";
import type { Catalogue } from "./catalogue/Catalogue";
import { catalogueOf } from "./catalogue/catalogueOf";
import type { Scope } from "./contract";
import { Log } from "./desk/Log";
import { Switches } from "./desk/Switches";
import type { Reply } from "./Service";
import type { Ask } from "./wire/Ask";
import { refused } from "./wire/Refusal";

/** A letter that the service would have sent. */
export interface Letter {
  to: string;
  subject: string;
  link: string;
}

/** Everything that can change while the service runs; `reset` brings the start state back. */
export class World {
  readonly log = new Log();
  readonly switches = new Switches();
  accounts!: Account[];
  tokens!: Tokens;
  letters!: Letter[];
  redeemed!: Set<string>;
  /** Answers to changes that carried the time of their try. A repeated change gets its first answer. */
  answers!: Map<string, Reply>;
  /** What the app has told of its use, newest last. */
  hits!: Record<string, string>[];
  /** Open playbacks by id, with the check value that the next heartbeat must bring. */
  playing!: Map<string, { check: string; profileId: string }>;
  private serial = 0;

  constructor(readonly now: () => number) {
    this.reset();
  }

  get catalogue(): Catalogue {
    return catalogueOf(this.now());
  }

  reset(): void {
    this.log.clear();
    this.switches.reset();
    this.accounts = demoAccounts(this.catalogue, this.now());
    this.tokens = new Tokens(this.now, () => {
      const seconds = this.switches.settings.tokenSeconds;
      return seconds === undefined ? undefined : seconds * 1000;
    });
    this.letters = [];
    this.redeemed = new Set();
    this.answers = new Map();
    this.hits = [];
    this.playing = new Map();
    this.serial = 0;
  }

  newId(kind: string): string {
    return `${kind}-${++this.serial}`;
  }

  /** The account behind an account token of this scope. */
  account(ask: Ask, scope: Scope): Account {
    return this.openAccount(this.grant(ask, "UserAccount", scope));
  }

  /** The profile behind a profile token of this scope, with its account. */
  profile(ask: Ask, scope: Scope): { account: Account; profile: Profile } {
    return this.openProfile(this.grant(ask, "UserProfile", scope));
  }

  /** The account behind an account or profile token of this scope, and the profile behind a profile token. */
  either(ask: Ask, scope: Scope): { account: Account; profile?: Profile } {
    const grant = this.read(ask);
    if (grant.claims.sub !== scope) throw refused.forbidden(`This needs a token for ${scope}.`);
    return grant.type === "UserProfile" ? this.openProfile(grant) : { account: this.openAccount(grant) };
  }

  read(ask: Ask): Grant {
    if (!ask.bearer) throw refused.unsigned();
    return this.tokens.read(ask.bearer);
  }

  openAccount(grant: Grant): Account {
    const account = this.accounts.find(({ id }) => id === grant.claims.userAccountId);
    if (!account) throw refused.expired();
    if (account.state === "locked") throw refused.locked();
    if (account.state === "disabled") throw refused.disabled();
    return account;
  }

  private openProfile(grant: Grant): { account: Account; profile: Profile } {
    const account = this.openAccount(grant);
    const profile = account.profiles.find(({ Id }) => Id === grant.claims.userProfileId);
    if (!profile?.IsActive) throw refused.disabled();
    if (profile.locked) throw refused.locked();
    return { account, profile };
  }

  private grant(ask: Ask, type: Grant["type"], scope: Scope): Grant {
    const grant = this.read(ask);
    if (grant.type !== type || grant.claims.sub !== scope) {
      throw refused.forbidden(
        `This needs the ${type === "UserAccount" ? "account" : "profile"}'s token for ${scope}.`,
      );
    }
    return grant;
  }
}
