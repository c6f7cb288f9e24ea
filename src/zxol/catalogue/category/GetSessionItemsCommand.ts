import { TDataRequest } from "app/model/TDataRequest";
import type { Outcome } from "app/mvc/ActionSequence";
import type { Results } from "odata/JsonTranscoder";
import type { Query } from "odata/Query";
import { CategoryType } from "store/api/category/CategoryType";
import type { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import { need } from "zinject/need";
import { AuthCommandBase } from "zxol/account/auth/AuthCommandBase";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { isPlayableOn } from "zxol/account/rights/LoadEntitlementsCommand";
import { askForPage, fillPage, isHeld } from "zxol/catalogue/category/ItemsPage";
import { itemsQuery, ofType } from "zxol/catalogue/category/itemsQuery";
import { FilterFormatter } from "zxol/catalogue/filter/FilterFormatter";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { DeviceModel } from "zxol/device/DeviceModel";

const RESOURCES: Partial<Record<CategoryType["name"], string>> = {
  Entitlements: "Entitlements",
  Bookmarks: "Bookmarks",
  Watched: "ResumePoints",
};

/** The parts of shows. Their metadata names the show, so it is loaded whole. */
const PARTS: readonly ItemType[] = [ItemType.Season, ItemType.Episode];
const KINDS: readonly ItemType[] = [...PARTS, ItemType.Movie, ItemType.Show, ItemType.Trailer];

/** Loads a page of what the account may watch, or of what the profile has bookmarked or begun. */
export class GetSessionItemsCommand extends AuthCommandBase<TCategory> {
  private readonly request = need(TDataRequest<TCategory>);
  protected readonly profileModel = need(ProfileModel);
  private readonly deviceModel = need(DeviceModel);
  private readonly itemMerger = need(ItemMerger);

  protected get category(): TCategory {
    return this.request.data!;
  }

  protected get tokenModel(): TokenModel {
    return this.isOfAccount ? this.accountModel : this.profileModel;
  }

  /** Whether the list belongs to the account, as rights do. Bookmarks and resume points belong to the profile. */
  protected get isOfAccount(): boolean {
    return this.category.type === CategoryType.Entitlements;
  }

  override execute(): void {
    if (this.isKnown()) this.completed(this.category);
    else super.execute();
  }

  /** Whether the category holds the answer already, so that no request is needed. */
  protected isKnown(): boolean {
    return isHeld(this.request);
  }

  protected needToken(): Outcome | null {
    const { authenticator, scope } = this;
    return this.isOfAccount ? authenticator.needAccountToken(scope) : authenticator.needProfileToken(scope);
  }

  protected override execute2(): void {
    this.ask(askForPage(this.buildQuery(), this.profileModel.ticket, this.request));
  }

  protected override loadCompleted(answer: unknown): void {
    const { results, __count } = answer as Results<{ Item?: ItemRecord }>;
    const items = this.itemMerger.mergeEach(results.map(({ Item }) => Item));
    fillPage(this.request, items, __count);
    this.completed(this.category);
  }

  protected getItemsEndpoint(): string {
    return RESOURCES[this.category.type.name] ?? "Items";
  }

  protected createFilter(): string {
    const { itemType } = this.category;
    const conditions = KINDS.includes(itemType) ? ofType(itemType) : [];
    if (this.isOfAccount) conditions.push(isPlayableOn(this.deviceModel.deviceType));
    return conditions.join(" and ");
  }

  protected getOrder(): string {
    return FilterFormatter.getOrderByValue(this.category.filters, "CreatedDate desc");
  }

  private buildQuery(): Query {
    const { itemType } = this.category;
    return itemsQuery(this.getItemsEndpoint(), {
      filter: this.createFilter(),
      order: this.getOrder(),
      itemType: PARTS.includes(itemType) ? ItemType.Unknown : itemType,
      nested: true,
    });
  }
}
