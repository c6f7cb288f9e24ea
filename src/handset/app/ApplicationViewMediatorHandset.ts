import { NetworkState } from "handset/api/connection/NetworkState";
import { HandsetAction } from "handset/api/HandsetAction";
import { HandsetApi } from "handset/api/HandsetApi";
import { History } from "store/api/app/history/History";
import { App } from "store/api/App";
import { ApplicationViewMediator } from "store/app/ApplicationViewMediator";
import { need } from "zinject/need";

/** Puts what the phone tells on the action bus. */
export class ApplicationViewMediatorHandset extends ApplicationViewMediator {
  private readonly handsetApi = need(HandsetApi);
  private readonly history = need(History);

  override onRegister(): void {
    super.onRegister();
    const { handsetApi, history, triggerAction } = this;
    this.mediate(handsetApi.actioned.add((action) => triggerAction.dispatch(action)));
    handsetApi.appShows();
    // The phone announces changes only, not that it starts without a network.
    const { networkState } = handsetApi.connection;
    if (networkState === NetworkState.None)
      triggerAction.dispatch(HandsetAction.NetworkChanged(networkState));
    // A link that opened the app waits for the first page, and follows it.
    const first = history.changed.add(() => {
      if (!App.hasLaunched) return; // start-up asks for a PIN
      first.remove();
      triggerAction.dispatch(HandsetAction.LaunchUrlChanged(handsetApi.launchUrl));
    });
    this.mediate(first);
  }
}
