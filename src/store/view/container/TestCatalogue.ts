import { ServiceError } from "app/mvc/ServiceError";
import type { TDataRequest } from "app/model/TDataRequest";
import { AccountModel } from "store/api/account/AccountModel";
import { ItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import { CategoryLoadQueue } from "store/api/category/CategoryLoadQueue";
import { LoadCategory } from "store/api/category/CategoryRequests";
import { TCategory } from "store/api/category/TCategory";
import { TItem } from "store/api/item/TItem";
import { NativeWebScrollBehavior } from "store/view/behavior/NativeWebScrollBehavior";
import { lists } from "store/view/registrations";
import { set } from "zcore/set";
import type { Injector } from "zinject/Injector";
import { Context } from "zmvc/impl/Context";
import { register, type Registrations } from "zmvc/Registrations";
import { Application } from "zui/container/Application";
import { DataContainer } from "zui/core/DataContainer";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";
import { fillPage } from "zxol/catalogue/category/ItemsPage";

/** For tests: an app whose lists work, and a service that answers when it is told to. */
export class TestCatalogue {
  readonly app = set(new Application(), { all: 0 });
  /** Holds the lists, one below the other; the web view scrolls it. */
  readonly page = new DataContainer();
  readonly injector: Injector;
  readonly session: ItemSessionModel;
  /** What has been asked for: the category, and the page with its size. */
  readonly asked: string[] = [];
  /** The service's lists, entry by entry; null for one without an item. */
  private readonly entries = new Map<TCategory, (TItem | null)[]>();
  private readonly service: LoadCategory;
  private request: TDataRequest<TCategory> | null = null;

  constructor(...tables: readonly Registrations[]) {
    const context = new Context(this.app);
    const injector = (this.injector = context.injector);
    injector.mapSingleton(AccountModel);
    injector.mapSingleton(ItemSessionModel);
    injector.mapSingleton(LoadCategory);
    injector.mapSingleton(CategoryLoadQueue);
    for (const table of [lists, ...tables]) register(context, table);
    this.session = injector.getInstance(ItemSessionModel);
    this.service = injector.getInstance(LoadCategory);
    this.service.add((request) => {
      this.request = request;
      this.asked.push(`${request.data!.id} ${request.page}/${request.pageSize}`);
    });
    const { page } = this;
    page.scroller.enabled = false;
    set(page.layout, { enabled: true, spacingY: 20 });
    new NativeWebScrollBehavior(page.components).scrollX = false;
    this.app.addComponent(page, { all: 0 });
    Lib.display.addChild(this.app);
  }

  close(): void {
    Lib.display.removeChild(this.app);
  }

  /** A list of the service. Entries at the places of `odd` have no item. */
  list(id: string, length: number, odd: readonly number[] = []): TCategory {
    const category = new TCategory(null, id, id);
    const entry = (_: unknown, i: number) => (odd.includes(i) ? null : new TItem(null, `${i}`, `${id} ${i}`));
    this.entries.set(category, Array.from({ length }, entry));
    return category;
  }

  remove(category: TCategory, entry: number): void {
    this.entries.get(category)!.splice(entry, 1);
  }

  /** Loads entries that no list has asked for. */
  async load(request: TDataRequest<TCategory>): Promise<void> {
    this.service.dispatch(request);
    await this.answer();
  }

  /** Ends the running load, and waits until the lists show it. */
  async answer(how: "well" | "badly" = "well"): Promise<void> {
    await frames(); // the lists ask for their entries within a frame
    const { request } = this;
    const [load] = this.service.answers;
    if (!request || !load) throw new Error("Nobody waits for an answer");
    if (how === "well") load.complete(this.fill(request));
    else load.fail(new ServiceError("500", "Down"));
    await frames();
  }

  private fill(request: TDataRequest<TCategory>): TCategory {
    const { data, page, pageSize } = request;
    const entries = this.entries.get(data!) ?? [];
    fillPage(request, entries.slice(page * pageSize, (page + 1) * pageSize), entries.length);
    return data!;
  }
}

/** Two frames: in the second, what was laid out in the first is on the page. */
export async function frames(): Promise<void> {
  for (let i = 0; i < 2; i++) await new Promise(requestAnimationFrame);
}
