import { AccountModel } from "store/api/account/AccountModel";
import { GetAccountCredentials, Login } from "store/api/account/AccountRequests";
import { AuthOutcome } from "store/api/account/AuthOutcome";
import { Credentials } from "store/api/account/Credentials";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { TClassification } from "store/api/item/TClassification";
import { expect } from "vitest";
import { LoadClassifications } from "zxol/catalogue/LoadClassifications";
import { Config } from "zxol/config/Config";
import { type Client, openClient } from "./openClient";

/**
 * Somebody at the sign-in form or the PIN prompt. Both stay open until the service takes what is typed, and cancel
 * their request when they close.
 */
export class Person {
  readonly told: string[] = [];
  private open: GetAccountCredentials | GetProfileCredentials | null = null;

  constructor(readonly client: Client) {
    const { succeeded, failed } = client.get(AuthOutcome);
    failed.add(({ message }) => this.told.push(message));
    succeeded.add(() => this.close());
  }

  close(): void {
    this.open?.cancel();
    this.open = null;
  }

  /** Waits for a prompt, and types into it. */
  async type(password: string, user = "", fields: { keep?: boolean; profile?: TProfile | null } = {}) {
    const { keep = false, profile = this.client.get(AccountModel).activeProfile } = fields;
    const prompts = [this.client.get(GetAccountCredentials), this.client.get(GetProfileCredentials)];
    await expect
      .poll(() => (this.open = prompts.find(({ answers }) => answers.size > 0) ?? null))
      .not.toBe(null);
    const credentials = new Credentials(user && `${user}@vantori.example`, password, keep);
    credentials.data = profile;
    this.open?.complete(credentials);
  }

  async signIn(user: string, keep = false): Promise<TProfile> {
    const { client } = this;
    client.get(Config).ratingSystem = "SA BFCC";
    await client.ask(LoadClassifications);
    const signedIn = new Promise<TProfile>((resolve) => client.get(AccountModel).signedIn.addOnce(resolve));
    client.get(Login).dispatch();
    await this.type("popcorn", user, { keep });
    const profile = await signedIn;
    await expect.poll(() => client.get(Login).answers.size).toBe(0);
    await client.log();
    return profile;
  }
}

/** The rating with this code. `signIn` loads the ratings. */
export const rating = (code: string) => TClassification.cache.get(`rating-${code}`)!;

export const openPerson = () => new Person(openClient());
