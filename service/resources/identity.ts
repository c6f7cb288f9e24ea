import type { Account } from "../accounts/Accounts";
import { newAccount } from "../accounts/newAccount";
import { editProfile, readAddress, readPassword } from "../accounts/edits";
import type { Scope } from "../contract";
import type { Ask } from "../wire/Ask";
import { plainList } from "../wire/Listing";
import { refused, Refusal } from "../wire/Refusal";
import type { Letter, World } from "../World";
import type { Resources } from "./Resources";

const SCOPES: readonly string[] = ["Catalog", "Commerce", "Settings"] satisfies Scope[];

export const identity = {
  "POST GetUserAccountToken": (ask, world) => {
    const { Email, Password, Scope } = ask.need("Email", "Password", "Scope");
    const account = accountOf(world, Email);
    if (account?.password !== Password) throw refused.credentials();
    if (account.state === "locked") throw refused.locked();
    if (account.state === "disabled") throw refused.disabled();
    if (account.state === "unconfirmed") throw refused.inactive();
    const profiles = account.profiles
      .filter(({ IsActive, locked }) => IsActive && !locked)
      .sort((a, b) => Number(b.Id === account.primaryProfileId) - Number(a.Id === account.primaryProfileId));
    return plainList(
      readScopes(Scope).flatMap((scope) => [
        world.tokens.forAccount(account, scope, ask.device),
        ...profiles.map((profile) => world.tokens.forProfile(account, profile, scope, ask.device)),
      ]),
    );
  },

  "POST GetUserProfileToken": (ask, world) => {
    const account = world.account(ask, "Catalog");
    const { UserProfileId, Scope } = ask.need("UserProfileId", "Scope");
    const profile = account.profiles.find(({ Id }) => Id === UserProfileId);
    if (!profile) throw refused.forbidden();
    if (!profile.IsActive) throw refused.disabled();
    if (profile.locked) throw refused.locked();
    if (profile.pin !== undefined && ask.text("PinCode") !== profile.pin) {
      throw new Refusal(401, "5", "That is not the right PIN.");
    }
    return plainList(
      readScopes(Scope).map((scope) => world.tokens.forProfile(account, profile, scope, ask.device)),
    );
  },

  "POST RefreshToken": (ask, world) =>
    world.tokens.renew(
      ask.need("OriginalToken").OriginalToken,
      ({ claims }) => !world.accounts.find(({ id }) => id === claims.userAccountId)?.refusesRenewal,
    ),

  /** Says the same whether or not the address has an account. */
  "POST ResetPassword": (ask, world) => {
    const { Email, ReturnUri } = ask.need("Email", "ReturnUri");
    const account = accountOf(world, Email);
    if (account) {
      const { Token } = world.tokens.forLink(account, "ChangePassword", ask.device);
      world.letters.push(letter(ask, account, "Choose a new password", ReturnUri, Token));
    }
    return null;
  },

  "POST ChangePassword": (ask, world) => {
    const grant = world.read(ask);
    const { type, claims } = grant;
    const byAccount = type === "UserAccount" && claims.sub === "Settings";
    const byLink = type === "ChangePassword" && claims.sub === "ChangePassword";
    if (!byAccount && !byLink) throw refused.forbidden("This needs the account's token for Settings.");
    const account = world.openAccount(grant);
    const { Email } = ask.need("Email", "Password");
    if (!sameAddress(Email, account.email)) {
      throw refused.invalid({ Property: "Email", Rule: "Pattern" });
    }
    account.password = readPassword(ask);
    if (byLink) world.tokens.spend(grant);
    return null;
  },

  "POST CreateUserAccount": (ask, world) => {
    const person = ask.bearer === undefined ? undefined : world.read(ask);
    if (person && person.type !== "Identity") throw refused.forbidden("This needs an identity token.");
    const { Email, ReturnUri } = ask.need("FirstName", "LastName", "Email", "ReturnUri");
    const password = person ? (ask.text("Password") ?? "") : readPassword(ask);
    if (accountOf(world, Email)) throw refused.invalid({ Property: "Email", Rule: "MustBeUnique" });
    const account = newAccount(world.newId("account"), Email.trim(), password);
    const [profile] = account.profiles;
    if (profile) editProfile(profile, ask, { now: world.now(), primary: true });
    account.trackUsage = ask.body.TrackUsage === true;
    account.address = { ...account.address, ...readAddress(ask.body) };
    world.accounts.push(account);
    if (person && sameAddress(person.claims.email ?? "", Email)) account.state = "open";
    else {
      const { Token } = world.tokens.forLink(account, "ConfirmUserAccount", ask.device);
      world.letters.push(letter(ask, account, "Confirm your account", ReturnUri, Token));
    }
    return null;
  },

  "POST ConfirmUserAccount": (ask, world) => {
    const grant = world.read(ask);
    if (grant.claims.sub !== "ConfirmUserAccount")
      throw refused.forbidden("This needs the token of the letter.");
    world.openAccount(grant).state = "open";
    world.tokens.spend(grant);
    return null;
  },

  "GET GetIdentityToken": (ask, world) => {
    const back = new URL(ask.literal("ReturnUri") ?? "/", appAddress(ask));
    if (ask.appOrigin !== "*" && back.origin !== ask.appOrigin) {
      throw new Refusal(400, "107", "The return address is none of the app's.");
    }
    const outcome = world.switches.settings.identity;
    back.searchParams.set("status", outcome);
    if (outcome === "Failed") back.searchParams.set("error", "The network has never heard of you.");
    if (outcome === "Success") {
      const { Token } = world.tokens.forIdentity({
        device: ask.device,
        email: "robin.marsh@vantori.example",
        firstName: "Robin",
        lastName: "Marsh",
        gender: "female",
        identityProvider: ask.literal("Provider") ?? "",
        identityId: "marsh-hen-7",
      });
      back.searchParams.set("token", Token);
    }
    return { location: back.href };
  },
} satisfies Partial<Resources>;

function accountOf(world: World, email: string): Account | undefined {
  return world.accounts.find((account) => sameAddress(account.email, email));
}

function sameAddress(a: string, b: string): boolean {
  return a.trim().toLowerCase() === b.trim().toLowerCase();
}

function readScopes(text: string): Scope[] {
  const scopes = text.split(",").map((scope) => scope.trim());
  if (!scopes.every(isScope)) throw refused.invalid({ Property: "Scope", Rule: "Pattern" });
  return scopes;
}

function isScope(name: string): name is Scope {
  return SCOPES.includes(name);
}

/** The link leads into the app, whatever host the request named. */
function letter(ask: Ask, { email }: Account, subject: string, returnUri: string, token: string): Letter {
  const given = new URL(returnUri, appAddress(ask));
  const link = new URL(given.pathname, appAddress(ask));
  link.searchParams.set("Token", token);
  return { to: email, subject, link: link.href };
}

function appAddress({ appOrigin, home }: Ask): string {
  return appOrigin === "*" ? home : appOrigin;
}
