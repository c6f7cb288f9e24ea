import { DrawerModel } from "store/app/drawer/DrawerModel";
import type { DrawerLayerView } from "store/app/drawer/small/DrawerLayerView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";
import type { Changed } from "zui/core/Node";

export class DrawerLayerViewMediator extends Mediator<DrawerLayerView> {
  private readonly drawerModel = need(DrawerModel);

  override onRegister(): void {
    const { view, drawerModel } = this;
    view.data = drawerModel.stack;
    this.mediate(view.closed.add(() => drawerModel.hide(true)));
    this.mediate(
      view.changed.add(({ visible }: Changed<DrawerLayerView>) => {
        if (visible && !view.visible) drawerModel.closed.dispatch();
      }),
    );
  }
}
