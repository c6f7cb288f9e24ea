import type { ActionSequence } from "app/mvc/ActionSequence";
import { ServiceError } from "app/mvc/ServiceError";
import { SaveResumePosition } from "store/api/account/profile/ItemSessionRequests";
import { ProfileSession } from "store/api/account/profile/ProfileSession";
import { ReloadPage } from "store/api/page/PageRequests";
import { set } from "zcore/set";
import { maybe, need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { GetUserProfile } from "zxol/account/profile/ProfileRequests";
import { UnsavedPlaces } from "zxol/account/profile/UnsavedPlaces";

/** Activates the profile that the held tokens name, with its bookmarks, ratings and resume points. */
export class ProfileLoginCommand extends ProfileCommand {
  protected readonly getUserProfile = need(GetUserProfile);
  protected readonly itemSessionModel = need(ItemSessionModel);
  protected readonly profileSession = need(ProfileSession);
  private readonly unsavedPlaces = need(UnsavedPlaces);
  private readonly saveResumePosition = need(SaveResumePosition);
  protected readonly reloadPage = maybe(ReloadPage);

  /** Whether the profile is active by now, with its marks or without. */
  protected activated = false;

  /** Goes on though the former profile leaves, since this command replaces it. */
  protected override get outdated(): boolean {
    return false;
  }

  protected override addCustomSteps(sequence: ActionSequence): void {
    sequence.add(
      "Loading profile",
      () => {
        this.profileSession.clear();
        return this.getUserProfile.dispatch();
      },
      {
        // Without its marks a profile can still be used.
        failed: () => void this.activate(),
      },
    );
  }

  protected override execute2(): void {
    if (this.activate()) this.completed();
    else {
      const missing = new ServiceError(ServiceError.PROCESSING, "The account has no such profile.");
      this.failed(set(missing, { statusCode: 403 })); // start-up goes on signed out then
    }
  }

  private activate(): boolean {
    const { accountModel, profileModel, itemSessionModel } = this;
    const profile = accountModel.profileWithId(profileModel.profileId);
    if (!profile) return false;
    this.activated = true;
    accountModel.activeProfile = profile;
    itemSessionModel.modified();
    itemSessionModel.refresh();
    // The app may have ended before it could save where films have stopped.
    for (const position of this.unsavedPlaces.positions)
      this.saveResumePosition.dispatch(position).ignoreFailure();
    this.reloadPage?.dispatch();
    return true;
  }
}
