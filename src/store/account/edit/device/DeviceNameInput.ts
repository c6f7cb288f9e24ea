import { dp } from "app/style/Styles";
import { CancelRenameButton, ConfirmRenameButton } from "store/account/edit/device/DeviceButtons";
import type { TDevice } from "store/api/device/TDevice";
import { FormTheme } from "store/view/input/FormTheme";
import { DataContainer } from "zui/core/DataContainer";
import { Node } from "zui/core/Node";
import { TextInput } from "zui/input/TextInput";
import { TextInputSkin } from "zui/input/TextInputSkin";
import { Lib } from "zui/Lib";

const WIDTH = dp(220);
const HEIGHT = dp(40);

/** The data of `ConfirmRenameButton`. */
export interface NewName {
  readonly device: TDevice;
  readonly name: string;
}

/** Takes a device's new name, with buttons to save it or to cancel. */
export class DeviceNameInput extends DataContainer {
  private readonly input = new TextInput(new TextInputSkin(new FormTheme()));
  private readonly confirm = new ConfirmRenameButton();
  private readonly cancel = new CancelRenameButton();
  private device: TDevice | null = null;
  private canSave = false;

  constructor(name: string) {
    super();
    const { input, confirm, cancel } = this;
    this.width = WIDTH + 2 * HEIGHT + dp(5);
    this.height = HEIGHT;
    this.addComponent(input, { width: WIDTH, height: HEIGHT, maxLength: 20, validationLabel: "Device name" });
    this.addComponent(confirm, { x: WIDTH + dp(5) });
    this.addComponent(cancel, { x: WIDTH + HEIGHT + dp(5) });
    input.data = name;
    input.whenChanged(["data"], () => this.update());
    input.element.addEventListener("keydown", ({ key, repeat }) => {
      if (key !== "Enter" || repeat) return;
      Node.validator.validate(); // passes on what was typed just now
      if (confirm.enabled) confirm.action();
    });
  }

  get name(): string {
    return this.input.data ?? "";
  }

  /** @param canSave false while another change of the devices is being saved */
  show(device: TDevice, canSave: boolean): void {
    this.device = device;
    this.canSave = canSave;
    this.input.enabled = this.cancel.enabled = canSave;
    this.update();
  }

  selectAll(): void {
    this.input.focus();
    Lib.frameRendered.addOnce(() => (this.input.inputText.element as HTMLInputElement).select());
  }

  private update(): void {
    const name = this.name.trim();
    this.confirm.enabled = this.canSave && name !== "";
    this.confirm.data = { device: this.device, name };
  }
}
