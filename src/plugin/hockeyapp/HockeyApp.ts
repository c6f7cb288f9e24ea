import { Handset } from "handset/api/Handset";

/** Reports of crashes. A call that fails throws. */
export class HockeyApp {
  static initialize(appId: string): void {
    this.sendAction("initialize", [appId]);
  }

  static checkForUpdate(): void {
    this.sendAction("checkForUpdate");
  }

  static checkForCrashes(): void {
    this.sendAction("checkForCrash");
  }

  static login(user: string): void {
    this.sendAction("login", [user]);
  }

  static sendFeedback(): void {
    this.sendAction("feedback");
  }

  private static sendAction(action: string, args: readonly unknown[] = [], success = () => {}): void {
    Handset.exec(success, this.onError, "HockeyApp", action, args);
  }

  private static readonly onError = (response: unknown): never => {
    throw new Error(`Handset native call failed with response : ${String(response)}`);
  };
}
