import { accountPages, welcomePage } from "store/account/edit/registrations";
import { billingPages } from "store/account/edit/billing/registrations";
import { profilePages } from "store/account/edit/profile/registrations";
import { registration } from "store/account/register/registrations";
import { accountViews } from "store/account/registrations";
import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { AppContext } from "app/AppContext";
import { DataScreen } from "app/screen/DataScreen";
import { ScreenModel } from "app/screen/ScreenModel";
import { ActionHandlers, ActionInterceptors } from "store/api/app/action/ActionHandlers";
import { SearchTracker } from "store/api/app/analytics/SearchTracker";
import { History } from "store/api/app/history/History";
import { App } from "store/api/App";
import { TTrailer } from "store/api/item/TTrailer";
import { ShowCurrentPage, ShowFirstPage } from "store/api/page/PageRequests";
import { api } from "store/api/registrations";
import { actions } from "store/app/action/registrations";
import { Drawer, DrawerModel } from "store/app/drawer/DrawerModel";
import { shell } from "store/app/registrations";
import { Commerce, CommerceModel } from "store/commerce/Commerce";
import { categories } from "store/category/registrations";
import { DEFAULT_VIDEO_URL } from "store/Const";
import { mapDefaultImageTypes } from "store/context/mapDefaultImageTypes";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { pageEntries, pageRun } from "store/page/registrations";
import { purchase } from "store/purchase/registrations";
import { Overlay } from "store/view/overlay/Overlay";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { lists } from "store/view/registrations";
import { ScreenType } from "store/view/screen/ScreenType";
import { parameters } from "zcore/util/QueryStrings";
import { register } from "zmvc/Registrations";

/** Builds the store on the app's frame. The order of the steps counts: later ones may replace earlier registrations. */
export abstract class ContextBase extends AppContext {
  protected readonly tables: StoreRegistrations[] = [];

  override start(): void {
    super.start();
    this.registerClasses();
    this.initializeDefaults();
    this.initializeModels();
  }

  /** Puts the app on the display. By now the sizes of the pictures have to be known. */
  show(): void {
    this.registerApplication();
    this.setFirstScreen();
  }

  /** The store's classes, then those of the services behind it. The layers above add theirs after these. */
  protected registerClasses(): void {
    this.add(
      api,
      actions,
      pageRun,
      pageEntries,
      categories,
      lists,
      accountViews,
      accountPages,
      welcomePage,
      profilePages,
      billingPages,
      registration,
      purchase,
      shell,
    );
    this.registerContextBuilders();
  }

  protected abstract registerContextBuilders(): void;

  /** Registers the tables' classes at once, and their screens, overlays and alerts in `initializeModels`. */
  protected add(...tables: readonly StoreRegistrations[]): void {
    for (const table of tables) register(this, table);
    this.tables.push(...tables);
  }

  protected initializeDefaults(): void {
    const { injector } = this;
    TTrailer.DEFAULT.url = DEFAULT_VIDEO_URL;
    // The page follows the history before anybody else hears of a change.
    injector
      .getInstance(History)
      .changed.addWithPriority(() => void injector.getInstance(ShowCurrentPage).dispatch(), 100);
    App.launched.add(() => void injector.getInstance(ShowFirstPage).dispatch());
    injector.getInstance(SearchTracker); // its creation starts it
    mapDefaultImageTypes(parameters.get("imageTypes"));
  }

  protected initializeModels(): void {
    const { injector, tables } = this;
    const screenModel = injector.getInstance(ScreenModel);
    const overlayModel = injector.getInstance(OverlayModel);
    const alertModel = injector.getInstance(AlertModel);
    const handlers = injector.getInstance(ActionHandlers);
    const interceptors = injector.getInstance(ActionInterceptors);
    for (const table of tables) {
      for (const row of table.screens ?? []) screenModel.register(new DataScreen(...row));
      for (const row of table.overlays ?? []) overlayModel.register(new Overlay(...row));
      for (const row of table.drawers ?? []) injector.getInstance(DrawerModel).register(new Drawer(...row));
      for (const row of table.commerce ?? [])
        injector.getInstance(CommerceModel).register(new Commerce(...row));
      for (const [id, view] of table.alerts ?? []) alertModel.register(new Alert(id, { view }));
      for (const handler of table.handlers ?? []) handlers.add(injector.instantiate(handler));
      for (const interceptor of table.interceptors ?? []) interceptors.add(injector.instantiate(interceptor));
    }
  }

  /** Gives the root view its mediator, which builds the layers. */
  protected abstract registerApplication(): void;

  private setFirstScreen(): void {
    const screenModel = this.injector.getInstance(ScreenModel);
    screenModel.reset(screenModel.get(ScreenType.Startup)!);
  }
}
