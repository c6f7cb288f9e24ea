import { ResponderSignal0, ResponderSignal1 } from "app/mvc/ResponderSignal";
import { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import type { TProfile } from "store/api/account/profile/TProfile";

/** Makes the profile active for which there are tokens. */
export class ProfileLogin extends ResponderSignal0<void> {}

/** Loads what the active profile has done with items. */
export class GetUserProfile extends ResponderSignal0<void> {}

/** Changes a profile with the account's password. */
export class EditAccountProfile extends ResponderSignal1<ProfileChanges, TProfile> {
  constructor() {
    super(ProfileChanges);
  }
}

/** Changes a profile with its PIN. */
export class EditUserProfile extends ResponderSignal1<ProfileChanges, TProfile> {
  constructor() {
    super(ProfileChanges);
  }
}

/** Makes sure that whoever holds the device knows the PIN. */
export class ForceProfilePinEntry extends ResponderSignal0<void> {}
