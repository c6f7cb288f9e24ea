import type { ActionSequence } from "app/mvc/ActionSequence";
import { ServiceError } from "app/mvc/ServiceError";
import { SaveResumePosition } from "store/api/account/profile/ItemSessionRequests";
import { ProfileSession } from "store/api/account/profile/ProfileSession";
import { ReloadPage } from "store/api/page/PageRequests";
import { set } from "zcore/set";
import { Timer } from "zcore/util/Timer";
import { maybe, need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { GetUserProfile } from "zxol/account/profile/ProfileRequests";
import { UnsavedPlaces } from "zxol/account/profile/UnsavedPlaces";

/** Milliseconds until marks that could not be loaded are asked for again. */
const PAUSE = 30_000;

/** Activates the profile that the held tokens name, with its bookmarks, ratings and resume points. */
export class ProfileLoginCommand extends ProfileCommand {
  protected readonly getUserProfile = need(GetUserProfile);
  protected readonly itemSessionModel = need(ItemSessionModel);
  protected readonly profileSession = need(ProfileSession);
  private readonly unsavedPlaces = need(UnsavedPlaces);
  private readonly saveResumePosition = need(SaveResumePosition);
  protected readonly reloadPage = maybe(ReloadPage);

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
        failed: ({ refused }) => {
          if (refused) return void this.activate();
          this.loadMarksLater();
          sequence.start(sequence.phase + 1); // without its marks a profile can still be used
          return true;
        },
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
    accountModel.activeProfile = profile;
    itemSessionModel.modified();
    itemSessionModel.refresh();
    // The app may have ended before it could save where films have stopped.
    for (const position of this.unsavedPlaces.positions)
      this.saveResumePosition.dispatch(position).ignoreFailure();
    this.reloadPage?.dispatch();
    return true;
  }

  /** Tries again until the marks have come, or the profile leaves. */
  private loadMarksLater(): void {
    const { profileModel } = this;
    const { holder } = profileModel;
    Timer.runOnce(() => {
      if (holder !== profileModel.holder) return;
      this.getUserProfile.dispatch().failed.add(({ refused }) => {
        if (!refused) this.loadMarksLater();
      });
    }, PAUSE);
  }
}
