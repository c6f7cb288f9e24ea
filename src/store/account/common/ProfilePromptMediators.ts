import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { Credentials } from "store/api/account/Credentials";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import type { ProfilePromptView } from "store/account/common/large/ProfilePromptView";
import type { SwitchProfileAlertView } from "store/account/profile/large/SwitchProfileAlertView";
import { PromptMediatorBase } from "store/account/common/PromptMediatorBase";
import { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";

abstract class ProfilePromptMediator extends PromptMediatorBase<ProfilePromptView> {
  /** The profile whose password or PIN the prompt asks for. */
  protected get owner(): TProfile | null {
    return this.accountModel.knownProfile;
  }

  override onRegister(): void {
    this.view.profile = this.owner;
    super.onRegister();
  }

  protected override credentialsFrom({ password, pin }: Record<string, unknown>): Credentials {
    const profile = this.accountModel.activeProfile;
    const credentials = new Credentials(profile?.email ?? "", String(password ?? pin));
    credentials.data = profile;
    return credentials;
  }
}

export class AccountPasswordAlertViewMediator extends ProfilePromptMediator {
  protected override readonly request = need(GetAccountCredentials);

  /** The account's password belongs to the primary profile, also while a child's profile is active. */
  protected override get owner(): TProfile | null {
    return this.accountModel.account?.profile ?? null;
  }
}

export class ProfilePinAlertViewMediator extends ProfilePromptMediator {
  protected override readonly request = need(GetProfileCredentials);
}

/** The alert brings the profile to switch to, or `TProfile.NULL` where the user has the choice. */
export class SwitchProfileAlertViewMediator extends PromptMediatorBase<SwitchProfileAlertView> {
  protected override readonly request = need(GetProfileCredentials);

  override onRegister(): void {
    const { view, suggested } = this;
    if (suggested === TProfile.NULL) view.chooseFrom(this.accountModel.inactiveProfiles);
    else view.suggest(suggested);
    super.onRegister();
  }

  protected override credentialsFrom({ profile, pin = "" }: Record<string, unknown>): Credentials {
    const chosen = (profile as { value: TProfile } | undefined)?.value ?? this.suggested;
    const credentials = new Credentials(chosen.email ?? "", String(pin));
    credentials.data = chosen;
    return credentials;
  }

  private get suggested(): TProfile {
    const raw = this.view.data?.raw;
    return raw instanceof TProfile ? raw : TProfile.NULL;
  }
}
