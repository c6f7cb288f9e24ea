import type { ActionSequence, Outcome } from "app/mvc/ActionSequence";
import type { Answer } from "app/mvc/Answer";
import type { Request } from "app/mvc/ResponderSignal";
import type { ServiceError } from "app/mvc/ServiceError";
import { GetAccountCredentials, Login } from "store/api/account/AccountRequests";
import { AuthOutcome } from "store/api/account/AuthOutcome";
import { Credentials } from "store/api/account/Credentials";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { messagesOf } from "store/api/util/ValidationErrorParser";
import { need } from "zinject/need";
import { Signal1 } from "zsignal/Signal";
import { AccountModel } from "zxol/account/AccountModel";
import { type AddPhases, Errand } from "zxol/account/auth/Errand";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import { GetUserAccountToken, GetUserProfileToken, RenewToken } from "zxol/account/auth/TokenRequests";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { ProfileModel } from "zxol/account/profile/ProfileModel";

/**
 * Gets the tokens that requests need. Each method returns what to wait for; the token is in its store by then.
 *
 * `needAccountToken` and `needProfileToken` get a valid token in the easiest way. A token that is held costs nothing,
 * and an expired one is renewed. Otherwise the user is asked for the password or the PIN, and signs in first if nobody
 * is signed in. Commands that need the same token wait for it together.
 *
 * `askPassword`, `askPin` and `askProfile` prove that the user is there. They always make a request of their own,
 * whatever token is held or on its way. So do `tryPassword` and `tryPin`, for forms that have asked already.
 *
 * A refusal shows in the prompt, which stays open: its next answer is the next try. A form's try fails instead, with
 * the refusal at the form's field for the old secret.
 */
export class Authenticator {
  private readonly accountModel = need(AccountModel);
  private readonly profileModel = need(ProfileModel);
  private readonly authOutcome = need(AuthOutcome);
  private readonly login = need(Login);
  private readonly getAccountCredentials = need(GetAccountCredentials);
  private readonly getProfileCredentials = need(GetProfileCredentials);
  private readonly getAccountToken = need(GetUserAccountToken);
  private readonly getProfileToken = need(GetUserProfileToken);
  private readonly renewToken = need(RenewToken);

  private readonly errands = new Set<Errand>();
  /** Each lets a prompt close without ending the check of its answer. */
  private readonly releases = new Set<() => void>();

  /** Null when there is nothing to wait for. */
  needAccountToken(scope: TokenScope): Outcome | null {
    return this.need(this.accountModel, scope, (sequence) => this.addPassword(sequence, scope));
  }

  /** Null when there is nothing to wait for. */
  needProfileToken(scope: TokenScope): Outcome | null {
    return this.need(this.profileModel, scope, (sequence) => {
      const profile = this.accountModel.currentProfile;
      if (profile?.hasPin) this.addPin(sequence, scope, profile);
      else sequence.add("Get profile token", () => this.requestProfileToken(scope, profile, ""));
    });
  }

  /** Renews the held token if it has expired. Never asks the user: fails where the service refuses. */
  renewAccountToken(scope: TokenScope): Outcome | null {
    return this.need(this.accountModel, scope, null);
  }

  /** Renews the profile's token as `renewAccountToken` does the account's. */
  renewProfileToken(scope: TokenScope): Outcome | null {
    return this.need(this.profileModel, scope, null);
  }

  askPassword(scope: TokenScope): Outcome {
    return this.begin(this.accountModel, scope, (sequence) => this.addPassword(sequence, scope));
  }

  /** Asks for the PIN of the active profile. */
  askPin(scope: TokenScope): Outcome {
    const profile = this.accountModel.currentProfile;
    return this.begin(this.profileModel, scope, (sequence) => this.addPin(sequence, scope, profile));
  }

  /** Asks which profile to switch to, and for its PIN. `TProfile.NULL` suggests none. */
  askProfile(scope: TokenScope, suggested: TProfile): Outcome {
    const attempt = ({ data, password }: Credentials) =>
      this.requestProfileToken(scope, data instanceof TProfile ? data : null, password);
    const { accountModel, profileModel } = this;
    const addPhases: AddPhases = (sequence) => this.addPinPrompt(sequence, [true, suggested], attempt);
    return this.begin(profileModel, scope, addPhases, accountModel);
  }

  tryPassword(scope: TokenScope, credentials: Credentials): Outcome {
    return refusedAt("oldPassword", this.requestAccountToken(scope, credentials));
  }

  tryPin(scope: TokenScope, profile: TProfile, pin: string): Outcome {
    return refusedAt("oldPin", this.requestProfileToken(scope, profile, pin));
  }

  private need(store: TokenModel, scope: TokenScope, obtain: AddPhases | null): Outcome | null {
    const token = store.tokenWithScope(scope);
    if (token && !token.expired) return null;
    const errand = this.share(store, scope, (sequence, errand) => {
      errand.obtain = obtain;
      this.addNeeded(sequence, errand, store, scope);
    });
    errand.obtain ??= obtain; // an earlier caller may not have wanted the user to be asked
    return errand;
  }

  private addNeeded(sequence: ActionSequence, errand: Errand, store: TokenModel, scope: TokenScope): void {
    const goOn = () => this.addNeeded(sequence, errand, store, scope);
    const token = store.tokenWithScope(scope);
    if (token?.expired) {
      sequence.add("Renewing token", () => this.renewToken.dispatch(token), {
        failed: ({ refused }) => {
          if (!refused) return false;
          store.removeToken(token);
          if (!errand.obtain || this.signingIn) return false;
          goOn();
          sequence.start(sequence.phase + 1);
          return true;
        },
      });
    } else if (token || !errand.obtain) return;
    else if (this.accountModel.active) errand.obtain(sequence, errand);
    else {
      sequence.add("Login", () => {
        this.errands.delete(errand); // the sign-in may need the same token, and would wait for itself
        return this.signIn();
      });
      sequence.add("Get token", () => this.need(store, scope, errand.obtain));
    }
  }

  /** Whether a sign-in has passed its prompt. Its requests fail with their tokens, and ask for no other sign-in. */
  private get signingIn(): boolean {
    return this.login.answers.size > 0 && this.getAccountCredentials.answers.size === 0;
  }

  private share(store: TokenModel, scope: TokenScope | null, addPhases: AddPhases): Errand {
    const underWay = [...this.errands].find((errand) => errand.brings(store, scope));
    return underWay ?? this.begin(store, scope, addPhases);
  }

  private begin(store: TokenModel, scope: TokenScope | null, addPhases: AddPhases, owner = store): Errand {
    const errand = new Errand(store, scope, () => this.errands.delete(errand), owner);
    this.errands.add(errand);
    return errand.start(addPhases);
  }

  /** Signs in, and waits until a profile is active. A sign-in that the user has begun by hand serves as well. */
  private signIn(): Outcome {
    return this.share(this.accountModel, null, (sequence) =>
      sequence.add("Login", () => {
        const prompted = this.getAccountCredentials.answers.size > 0;
        const underWay = prompted ? [...this.login.answers].pop() : null;
        const { failed, cancelled } = underWay ?? this.login.dispatch();
        return { completed: this.accountModel.storeAccountModel.signedIn, failed, cancelled };
      }),
    );
  }

  private addPassword(sequence: ActionSequence, scope: TokenScope): void {
    this.addPrompt(
      sequence,
      this.getAccountCredentials,
      ["Get account credentials", () => this.getAccountCredentials.dispatch()],
      [
        "Get account token",
        (credentials) => {
          if (!this.accountModel.active) this.prepareStores(credentials);
          return this.requestAccountToken(scope, credentials);
        },
      ],
    );
  }

  private addPin(sequence: ActionSequence, scope: TokenScope, profile: TProfile | null): void {
    this.addPinPrompt(sequence, [false, TProfile.NULL], ({ password }) =>
      this.requestProfileToken(scope, profile, password),
    );
  }

  private addPinPrompt(
    sequence: ActionSequence,
    question: [switching: boolean, suggested: TProfile],
    attempt: (credentials: Credentials) => Answer,
  ): void {
    const prompt = this.getProfileCredentials;
    const ask = () => prompt.dispatch(...question);
    this.addPrompt(sequence, prompt, ["Get user pin", ask], ["Get profile token", attempt]);
  }

  private addPrompt(
    sequence: ActionSequence,
    prompt: Request<Credentials>,
    [asking, ask]: [string, () => Answer<Credentials>],
    [trying, attempt]: [string, (credentials: Credentials) => Answer],
  ): void {
    const first = sequence.phaseCount;
    let asked: Answer<Credentials> | null = null;
    const isOpen = () => asked !== null && prompt.answers.has(asked);
    let credentials: Credentials;
    sequence.add(asking, () => (asked = ask()), { completed: (given) => (credentials = given) });
    sequence.add(trying, () => this.cancelWith(asked!, credentials, attempt(credentials)), {
      completed: () => {
        if (!isOpen()) return;
        // A right answer serves all commands that wait for the prompt, which can close then.
        for (const waiting of [...prompt.answers]) waiting.complete(credentials);
        // The check of a PIN may have asked for the password. That shows the page anew, which closes the PIN's prompt.
        for (const release of [...this.releases]) release();
        this.authOutcome.succeeded.dispatch();
      },
      failed: (error) => {
        if (!isOpen()) return false;
        sequence.softStart(first);
        this.authOutcome.failed.dispatch(error);
        return true;
      },
    });
    const { cancelled } = sequence;
    sequence.cancelled = () => {
      asked?.cancel();
      if (prompt.answers.size === 0) this.authOutcome.cancelled.dispatch();
      cancelled();
    };
  }

  /** Cancels the check of what was typed into a prompt when the prompt closes, even if the answer is right. */
  private cancelWith(prompt: Answer<Credentials>, typed: Credentials, check: Answer): Answer {
    const closed = prompt.cancelled.add(() => check.cancel());
    const release = () => prompt.complete(typed);
    this.releases.add(release);
    check.finally(() => {
      this.releases.delete(release);
      closed.remove();
    });
    return check;
  }

  /** Removes a former user's tokens. A user who only repeats the password stays signed in as before. */
  private prepareStores({ autoLogin }: Credentials): void {
    const { accountModel, profileModel } = this;
    const { knownProfile } = accountModel.storeAccountModel;
    for (const store of [accountModel, profileModel]) {
      store.forgetTokens();
      if (!knownProfile) store.sessionExpiry = !autoLogin;
    }
  }

  private requestAccountToken(scope: TokenScope, credentials: Credentials): Answer {
    const scopes = scope === TokenScope.Catalog ? [scope] : [scope, TokenScope.Catalog];
    return this.getAccountToken.dispatch(credentials, scopes);
  }

  private requestProfileToken(scope: TokenScope, profile: TProfile | null, pin: string): Answer {
    const credentials = new Credentials(profile?.email ?? "", pin);
    credentials.data = profile;
    return this.getProfileToken.dispatch(credentials, [scope]);
  }
}

/** Has the messages of a refusal concern one field of a form. */
function refusedAt(path: string, answer: Answer): Outcome {
  const { completed, cancelled } = answer;
  const failed = new Signal1<ServiceError>();
  answer.failed.add((error) => {
    const messages = messagesOf(error);
    if (messages) error.raw = messages.map((said) => ({ ...said, path }));
    failed.dispatch(error);
  });
  return { completed, failed, cancelled, cancel: () => answer.cancel() };
}
