import type { Answer } from "app/mvc/Answer";
import { AccountMediatorBase } from "store/account/edit/AccountMediatorBase";
import { FormMediatorBase } from "store/account/edit/FormMediatorBase";
import type { ProfilesMobileView } from "store/account/edit/mobile/ProfilesMobileView";
import { TProfileFormData } from "store/account/edit/TProfileFormData";
import { CreateProfile, DeleteProfile, EditProfile } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { NavigationAction } from "store/api/app/NavigationAction";
import { AskUser } from "store/app/AskUser";
import { need } from "zinject/need";

export class ProfilesMediator extends AccountMediatorBase<ProfilesMobileView> {
  private readonly deleteProfile = need(DeleteProfile);
  private readonly askUser = need(AskUser);
  protected override readonly requiresPrimaryProfile = true;
  private knowsWallets = false;

  override onRegister(): void {
    super.onRegister();
    this.wire(this.view, {
      deleteActioned: ({ id }) =>
        this.askUser.confirmGrave({}, () => this.waitFor(this.deleteProfile.dispatch(id ?? ""))),
    });
    this.showPending();
    // The user may have left a deletion that is still under way.
    for (const answer of this.deleteProfile.answers) this.waitFor(answer);
    this.loadWallets(() => {
      this.knowsWallets = true;
      this.show();
    });
  }

  protected override profileActivated(profile: TProfile): void {
    super.profileActivated(profile);
    this.show();
  }

  /** Locks the profiles until the deletion has ended. */
  private waitFor(answer: Answer<TProfile>): void {
    this.mediate(answer.settled.add(() => this.showPending()));
    this.showPending();
  }

  private showPending(): void {
    this.view.isPending = this.deleteProfile.answers.size > 0;
  }

  private show(): void {
    const { account, inactiveProfiles } = this.accountModel;
    this.view.setProfiles(account?.profile ?? null, inactiveProfiles, this.knowsWallets);
  }
}

export class CreateProfileViewMediator extends FormMediatorBase<TProfileFormData> {
  protected override readonly request = need(CreateProfile);
  protected override readonly requiresPrimaryProfile = true;

  protected override createRecord(): TProfileFormData {
    return new TProfileFormData();
  }

  protected override submit(record: TProfileFormData): void {
    // All flags are sent: by default the service lets every profile buy.
    const { marketing, canPurchase, useAccountPaymentMethods, changes } = record;
    const { contentSharing } = record.profile;
    const flags = { marketing, contentSharing, canPurchase, useAccountPaymentMethods };
    this.followAndTell(
      this.request.dispatch(Object.assign(flags, changes)),
      "A new profile has been created",
      () => this.leadTo(this.staticPaths.ACCOUNT_PROFILES),
    );
  }
}

/** Edits the profile that the page's address names, or else the active one. */
export class EditProfileMediator extends FormMediatorBase<TProfileFormData> {
  protected override readonly request = need(EditProfile);

  protected override createRecord(): TProfileFormData {
    const { accountModel, profileId } = this;
    const profile = profileId ? accountModel.profileWithId(profileId) : accountModel.knownProfile;
    const isTheirs =
      profile !== null && (accountModel.isPrimaryProfileActive() || profile === accountModel.activeProfile);
    if (!isTheirs && accountModel.active) this.trigger(NavigationAction.Back);
    return new TProfileFormData(isTheirs ? profile : undefined);
  }

  protected override submit({ profile, changes }: TProfileFormData): void {
    const answer = this.request.dispatch(Object.assign(changes, { id: profile.id }));
    this.followAndTell(answer, "The profile has been saved");
  }
}
