import type { Credentials } from "store/api/account/Credentials";
import { TProfile } from "store/api/account/profile/TProfile";
import type { TAccount } from "store/api/account/TAccount";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import type { TWallet } from "store/api/commerce/TWallet";
import { Signal0, Signal1 } from "zsignal/Signal";

/** Who is signed in, as the storefront sees it. It loads nothing itself: the service client fills it. */
export class AccountModel {
  /** Announces that a profile was added, changed or removed, or that the lists were cleared. */
  readonly updated = new Signal0();
  readonly profileActivated = new Signal1<TProfile | null>(TProfile);
  /** Announces a new active profile once it is known, not while it is pending. */
  readonly signedIn = new Signal1<TProfile>(TProfile);

  account: TAccount | null = null;
  inactiveProfiles: TProfile[] = [];
  /** What the sign-in form starts with. */
  savedCredentials: Credentials | null = null;
  paymentMethods: TPaymentMethod[] = [];
  defaultPaymentMethodId: string | null = null;
  wallet: TWallet | null = null;

  private profile: TProfile | null = null;

  /** Whether a profile is active; one still pending counts. */
  get active(): boolean {
    return this.profile !== null;
  }

  /** The active profile, or null while it is pending. */
  get knownProfile(): TProfile | null {
    return this.profile === TProfile.PENDING ? null : this.profile;
  }

  get activeProfile(): TProfile | null {
    return this.profile;
  }

  set activeProfile(profile: TProfile | null) {
    const previous = this.profile;
    if (profile === previous) return;
    this.profile = profile;
    this.activeProfileChanged(previous, profile);
    this.profileActivated.dispatch(profile);
    if (this.knownProfile) this.signedIn.dispatch(this.knownProfile);
  }

  clear(): void {
    this.inactiveProfiles = [];
    this.paymentMethods = [];
    this.updated.dispatch();
  }

  isPrimaryProfileActive(): boolean {
    return this.account !== null && this.account.profile === this.activeProfile;
  }

  paymentMethodWithId(id: string | null): TPaymentMethod | null {
    return this.paymentMethods.find((method) => method.id === id) ?? null;
  }

  hasPaymentMethod(method: TPaymentMethod | null): boolean {
    return method !== null && this.paymentMethodWithId(method.id) !== null;
  }

  addPaymentMethod(method: TPaymentMethod): void {
    if (!this.hasPaymentMethod(method)) this.paymentMethods.push(method);
  }

  removePaymentMethod(method: TPaymentMethod): boolean {
    const index = this.paymentMethods.findIndex((held) => held.equals(method));
    if (index >= 0) this.paymentMethods.splice(index, 1);
    if (method.id === this.defaultPaymentMethodId) this.defaultPaymentMethodId = null;
    return index >= 0;
  }

  profileWithId(id: string): TProfile | null {
    if (this.profile?.id === id) return this.profile;
    return this.inactiveProfiles.find((profile) => profile.id === id) ?? null;
  }

  /** Why the profile can't be removed, or null when it can. */
  whyNotRemovable(profile: TProfile): string | null {
    if (profile === this.activeProfile) return "You cannot remove the active profile";
    if (profile === this.account?.profile) return "You cannot remove the primary profile";
    return null;
  }

  removeProfile(profile: TProfile): boolean {
    const refusal = this.whyNotRemovable(profile);
    if (refusal) throw new Error(refusal);
    const index = this.inactiveProfiles.indexOf(profile);
    if (index < 0) return false;
    this.inactiveProfiles.splice(index, 1);
    this.updated.dispatch();
    return true;
  }

  /** For subclasses: runs before the change is announced. */
  protected activeProfileChanged(_previous: TProfile | null, _current: TProfile | null): void {}
}
