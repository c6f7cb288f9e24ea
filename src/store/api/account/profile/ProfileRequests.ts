import { ResponderSignal1, ResponderSignal2 } from "app/mvc/ResponderSignal";
import type { Credentials } from "store/api/account/Credentials";
import { TProfile } from "store/api/account/profile/TProfile";
import type { TClassification } from "store/api/item/TClassification";

export class UpdatedPin {
  pin = "";
  pin2 = "";
  oldPin = "";
}

/** A new PIN, typed twice. A reset doesn't ask for the old one. */
export class NewPin {
  pin = "";
  pin2 = "";
}

/** What to change of a profile: null clears a value, what is missing stays as it is. */
export abstract class ProfileChanges {
  id?: string;
  firstName?: string | null;
  lastName?: string | null;
  email?: string | null;
  gender?: string | null;
  /** Can't be cleared: without a new birthday the service keeps the old one. */
  birthday?: Date;
  pin?: string;
  marketing?: boolean;
  contentSharing?: boolean;
  canPurchase?: boolean;
  useAccountPaymentMethods?: boolean;
  maxClassification?: TClassification | null;
  minGuardedClassification?: TClassification | null;
}

/**
 * Asks for the PIN of the active profile or, with the flag set, of the profile to switch to. `TProfile.NULL` then lets
 * the user choose the profile. The prompt answers, once for each try.
 */
export class GetProfileCredentials extends ResponderSignal2<boolean, TProfile, Credentials> {
  constructor() {
    super(Boolean, TProfile);
  }
}

export class SwitchProfile extends ResponderSignal1<TProfile, void> {
  constructor() {
    super(TProfile);
  }
}

export class ChangePin extends ResponderSignal2<TProfile, UpdatedPin, TProfile | null> {
  override cancelBeforeDispatch = true;

  constructor() {
    super(TProfile, UpdatedPin);
  }
}

export class ResetPin extends ResponderSignal2<TProfile, NewPin, TProfile | null> {
  override cancelBeforeDispatch = true;

  constructor() {
    super(TProfile, NewPin);
  }
}

export class CreateProfile extends ResponderSignal1<ProfileChanges, TProfile> {
  constructor() {
    super(ProfileChanges);
  }
}

export class EditProfile extends ResponderSignal1<ProfileChanges, TProfile> {
  constructor() {
    super(ProfileChanges);
  }
}

/** Takes the profile's id. */
export class DeleteProfile extends ResponderSignal1<string, TProfile> {
  constructor() {
    super(String);
  }
}
