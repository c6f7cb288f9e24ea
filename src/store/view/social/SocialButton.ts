import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { FacebookButtonOptions } from "store/api/social/FacebookButtonOptions";
import type { TwitterButtonOptions } from "store/api/social/TwitterButtonOptions";
import type { Changed } from "zui/core/Node";

/** A button of a social network, whose script replaces an element by the widget that its attributes describe. */
abstract class SocialButton<O extends FacebookButtonOptions | TwitterButtonOptions> extends TouchDataButton {
  declare data: O | null;
  /** How far the widget draws below its frame. */
  protected readonly rim: number = 0;
  private readonly observer = new MutationObserver(() => this.fit());

  constructor(
    private readonly widget: HTMLElement,
    /** The network's script; without one the button stays as it is. */
    private readonly script: string,
  ) {
    super();
    this.width = 60;
    this.height = 20;
    this.setStyle("overflow", "hidden");
    this.element.append(widget);
  }

  override addedToStage(): void {
    super.addedToStage();
    this.observer.observe(this.element, { childList: true, subtree: true, attributes: true });
  }

  override removedFromStage(): void {
    this.observer.disconnect();
    super.removedFromStage();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.data || !this.data) return;
    for (const [name, value] of this.data.getOptions())
      if (name === "textContent") this.widget.textContent = value;
      else if (name !== "appId") this.widget.setAttribute(name, value);
    if (!loadOnce(this.script)) this.parse();
  }

  /** Has the script, which is loaded already, find this button, too. */
  protected abstract parse(): void;

  private fit(): void {
    const frame = this.element.querySelector("iframe");
    if (!frame) return;
    frame.onload = () => this.fit();
    if (frame.clientWidth === 0) return;
    this.width = frame.clientWidth;
    this.height = frame.clientHeight + this.rim;
  }
}

interface Network {
  FB?: { XFBML: { parse(element: Element): void } };
  twttr?: { widgets: { load(element: Element): void } };
}

export class FacebookButton extends SocialButton<FacebookButtonOptions> {
  protected override readonly rim = 2;

  constructor(script: string) {
    super(document.createElement("div"), script);
  }

  protected override parse(): void {
    (window as Network).FB?.XFBML.parse(this.element);
  }
}

export class TwitterButton extends SocialButton<TwitterButtonOptions> {
  constructor(script: string) {
    super(document.createElement("a"), script);
  }

  protected override parse(): void {
    (window as Network).twttr?.widgets.load(this.element);
  }
}

const loaded = new Set<string>();

/** Starts to load a script, and returns whether it did: only by https, and only once, unless that has failed. */
function loadOnce(address: string): boolean {
  if (loaded.has(address) || !/^https:\/\//i.test(address)) return false;
  loaded.add(address);
  const script = document.createElement("script");
  script.async = true;
  script.src = address;
  script.onerror = () => loaded.delete(address);
  document.body.append(script);
  return true;
}
