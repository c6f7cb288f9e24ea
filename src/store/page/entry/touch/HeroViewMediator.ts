import type { TDataRequest } from "app/model/TDataRequest";
import { LayerModel } from "app/layer/LayerModel";
import type { TCategory } from "store/api/category/TCategory";
import { LoadItemDetail } from "store/api/item/ItemRequests";
import { Items } from "store/api/item/Items";
import type { TItem } from "store/api/item/TItem";
import { TEpisode } from "store/api/item/TEpisode";
import { TSeason } from "store/api/item/TSeason";
import { CategoryMediatorBaseDefault } from "store/page/entry/CategoryMediatorBaseDefault";
import type { HeroViewSmall } from "store/page/entry/touch/HeroViewSmall";
import { need } from "zinject/need";

const MAX_ITEMS = 10;
/** Part of the ids of items meant for people without an account. */
const PROMOTION = "promo-anonimous";

export class HeroViewMediator extends CategoryMediatorBaseDefault<HeroViewSmall> {
  private readonly layerModel = need(LayerModel);
  private readonly loadItemDetail = need(LoadItemDetail);

  override onRegister(): void {
    const { view, layerModel } = this;
    const updatePause = () => (view.paused = layerModel.activeLayerDepth > 0);
    this.mediate(layerModel.changed.add(updatePause));
    updatePause();
    super.onRegister();
  }

  override onRemove(): void {
    this.view.paused = true;
    super.onRemove();
  }

  override categoryLoadCompleted(category: TCategory, request?: TDataRequest<TCategory>): void {
    super.categoryLoadCompleted(category, request);
    const items = choose(category);
    for (const item of items) this.loadNames(item);
    this.view.show(items);
  }

  protected override get pageSize(): number {
    return MAX_ITEMS;
  }

  /** Loads what the title names: for an episode, its season and show too. Names that fail to load are left out. */
  private loadNames(item: TItem, asked: readonly TItem[] = []): void {
    const { view, loadItemDetail } = this;
    const lacking = namesOf(item).find((one) => !one.hasDetail && !asked.includes(one));
    if (!lacking) {
      if (view.unknown.delete(item)) view.itemLoaded(item);
      return;
    }
    view.unknown.add(item);
    const answer = loadItemDetail.dispatch(lacking);
    const goOn = () => this.loadNames(item, [...asked, lacking]);
    answer.ignoreFailure();
    this.mediate(answer.completed.addOnce(goOn));
    this.mediate(answer.failed.addOnce(goOn));
  }
}

function choose({ items }: TCategory): TItem[] {
  const loaded = [...items].slice(0, MAX_ITEMS).filter((item) => Items.isNotNull(item));
  const others = loaded.filter(({ id }) => !id.includes(PROMOTION));
  return others.length > 0 ? others : loaded;
}

/** The items whose titles and numbers make up the item's title. */
function namesOf(item: TItem): TItem[] {
  const { parent } = item;
  return item instanceof TSeason || item instanceof TEpisode
    ? [item, ...(parent ? namesOf(parent) : [])]
    : [];
}
