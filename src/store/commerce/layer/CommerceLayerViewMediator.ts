import { ProfileSessionCleared } from "store/api/account/profile/ProfileSession";
import { PageResolving } from "store/api/page/PageRequests";
import { CommerceModel } from "store/commerce/Commerce";
import type { CommerceLayerView } from "store/commerce/layer/CommerceLayerView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

export class CommerceLayerViewMediator extends Mediator<CommerceLayerView> {
  private readonly commerceModel = need(CommerceModel);
  private readonly pageResolving = need(PageResolving);
  private readonly cleared = need(ProfileSessionCleared);

  private wasResolving = false;

  override onRegister(): void {
    const { commerceModel, view } = this;
    view.data = commerceModel.stack;
    this.mediate(this.pageResolving.add((resolving) => this.prepare(resolving)));
    this.mediate(this.cleared.add(() => view.forgetViews()));
  }

  /** Once a page has come, there is time to build the panel. */
  private prepare(resolving: boolean): void {
    if (this.wasResolving && !resolving) whenIdle(() => this.view.prepare());
    this.wasResolving = resolving;
  }
}

/** Not every web view tells when it has time. */
function whenIdle(task: () => void): void {
  if ("requestIdleCallback" in window) requestIdleCallback(task);
  else setTimeout(task, 1000);
}
