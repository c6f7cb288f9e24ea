import type { TProfile } from "store/api/account/profile/TProfile";
import { ProfilePromptView } from "store/account/common/large/ProfilePromptView";
import { addPin } from "store/account/profile/large/ProfilePinAlertView";
import type { DataInput } from "zui/input/DataInput";
import type { DataSelectInput } from "zui/input/DataSelectInput";

/** Asks which profile to switch to, unless one was suggested, and for the PIN if the profile has one. */
export class SwitchProfileAlertView extends ProfilePromptView {
  private readonly choice: DataSelectInput;
  private readonly pin: DataInput;

  constructor() {
    super("Switch Profile");
    const { builder, form } = this;
    builder.select("profile", [], "Select a profile").required("Please select a profile");
    addPin(builder);
    [this.choice, this.pin] = form.inputs() as [DataSelectInput, DataInput];
    this.addButtons();
    this.choice.whenChanged(["data"], () => {
      const { value } = (this.choice.data ?? {}) as { value?: TProfile };
      if (this.choice.container) this.show(this.pin, value?.hasPin !== false);
    });
  }

  chooseFrom(profiles: readonly TProfile[]): void {
    this.profile = null;
    this.choice.options = profiles.map((value) => ({ value, label: value.fullName }));
    this.show(this.pin, true);
    this.show(this.choice, true);
  }

  suggest(profile: TProfile): void {
    this.profile = profile;
    this.show(this.choice, false);
    this.show(this.pin, profile.hasPin);
  }

  private show(input: DataInput, visible: boolean): void {
    const { form } = this;
    if (visible === (input.container === form)) return;
    if (visible) form.addComponentAt(input, input === this.choice ? 0 : form.inputs().length);
    else form.removeComponent(input);
  }
}
