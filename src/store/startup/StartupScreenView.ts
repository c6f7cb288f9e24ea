import { DataScreenView } from "store/view/screen/DataScreenView";
import { AssetDisplay } from "zui/display/AssetDisplay";

/** The first screen: a spinner, while the app loads what it needs. */
export class StartupScreenView extends DataScreenView {
  private readonly spinner = new AssetDisplay("spinner-black.png", "spin");

  constructor() {
    super();
    this.showFooter = false;
    const place = { centerX: 0.5, centerY: 0.5 };
    this.addChild(this.spinner, { ...place, visible: false, alpha: 0.3, role: "progressbar" });
  }

  override transitionInCompleted(): void {
    this.spinner.visible = true;
    super.transitionInCompleted();
  }

  override startTransitionOut(key: unknown): boolean {
    this.spinner.visible = false;
    return super.startTransitionOut(key);
  }

  /** Tells screen readers what the app is doing. For everybody else the spinner is enough. */
  updateProgress(info: string): void {
    this.spinner.ariaLabel = info;
  }
}
