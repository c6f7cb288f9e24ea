import { ResponderSignal0, ResponderSignal1 } from "app/mvc/ResponderSignal";
import { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import type { TProfile } from "store/api/account/profile/TProfile";
import type { ProfileRecord } from "zxol/account/profile/SyncProfile";

/** Activates the profile that the held tokens name. */
export class ProfileLogin extends ResponderSignal0<void> {}

/** Loads the active profile's bookmarks, ratings and resume points. */
export class GetUserProfile extends ResponderSignal0<void> {}

/** Answers with the account's profiles as the service has them, and leaves those that are known here as they are. */
export class LoadProfileRecords extends ResponderSignal0<readonly ProfileRecord[]> {}

/** Changes a profile with the account's password. */
export class EditAccountProfile extends ResponderSignal1<ProfileChanges, TProfile> {
  constructor() {
    super(ProfileChanges);
  }
}

/** Asks for the active profile's PIN, and completes once the right one has been typed. */
export class ForceProfilePinEntry extends ResponderSignal0<void> {}
