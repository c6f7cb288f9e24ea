import { Handset } from "handset/api/Handset";

/** The name by which the web view presents itself to servers. Where it can't be changed, it stays. */
export class UserAgent {
  static readonly ModuleName = "HandsetUserAgent";

  static set(callback: () => void, text: string): void {
    Handset.ask(callback, undefined, UserAgent.ModuleName, "set", [text]);
  }

  static reset(callback: () => void): void {
    Handset.ask(callback, undefined, UserAgent.ModuleName, "reset");
  }
}
