import { ServiceCommand } from "app/mvc/ServiceCommand";
import { NavigationModel } from "store/api/app/NavigationModel";
import { TLink } from "store/api/item/TLink";
import { ArrayList } from "zdata/ArrayList";
import { SelectableList } from "zdata/SelectableList";
import { need } from "zinject/need";
import { JsonLoader } from "zloader/JsonLoader";
import { readEach } from "zxol/util/readEach";
import { Resource } from "zxol/util/Resource";

interface LinkRecord {
  readonly id?: string;
  readonly title?: string;
  readonly path?: string;
  readonly items?: readonly LinkRecord[];
}

type Menus = Partial<Record<"browse" | "account" | "footer", readonly LinkRecord[]>>;

export class LoadNavigationCommand extends ServiceCommand<NavigationModel> {
  private readonly model = need(NavigationModel);

  override execute(): void {
    if (this.model.browse) this.completed(this.model);
    else this.loadFrom(new JsonLoader(Resource.resolvePath("nav.json")));
  }

  protected override loadCompleted({ browse, account, footer }: Menus): void {
    const { model } = this;
    if (browse) model.browse = menu(browse);
    if (account) model.account = menu(account);
    if (footer) model.footer = menu(footer);
    model.changed.dispatch();
    this.completed(model);
  }
}

const menu = (links: readonly LinkRecord[]) => new SelectableList(new ArrayList(readEach(links, link)));

function link({ title = "", id = title.toLowerCase(), path, items }: LinkRecord): TLink {
  const link = new TLink(null, id, title, null, path);
  if (items) link.childItems = menu(items);
  return link;
}
