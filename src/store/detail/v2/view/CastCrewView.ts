import { dp } from "app/style/Styles";
import { ItemAction } from "store/api/item/ItemAction";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { CreditRole, CreditRoles, type TCredit } from "store/api/item/TCredit";
import type { TItem } from "store/api/item/TItem";
import { TAction } from "store/api/TAction";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { ReflowContainer } from "store/detail/v2/view/ReflowContainer";
import { LinkTextButton } from "store/view/control/LinkTextButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { pluralize } from "zcore/util/Strings";
import { forBuild } from "ztask/target/Param";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataCollection } from "zui/core/DataCollection";
import type { Changed } from "zui/core/Node";
import { Text } from "zui/display/Text";
import { WrapLayout } from "zui/layout/WrapLayout";

const bold = forBuild({ phone: true, tablet: false });
const MOST_NAMES = 5;
const TITLE_WIDTH = 100;
const ROLES: readonly CreditRole[] = [
  CreditRole.Actor,
  CreditRole.Director,
  CreditRole.Writer,
  CreditRole.Producer,
];

/** Who had a part in an item. Each name leads to the person's page. */
export class CastCrewView extends ReflowContainer implements Hideable {
  private readonly groups = ROLES.map((role) => this.addComponent(new TitledCollection(role)));

  constructor() {
    super();
    const title = this.addChild(Texts.h3(new Text()), { value: "Cast & Crew", bold, heading: 2 });
    set(this.layout, { spacingY: 2, paddingTop: title.height + dp(20) });
  }

  willDisplayForItem({ credits }: TItem): boolean {
    return credits?.some(({ role }) => ROLES.includes(role)) ?? false;
  }

  protected override updateData(item: TItem): void {
    const credits = ItemFormatter.formatCredits(item);
    for (const group of this.groups) {
      const names = credits.get(CreditRoles.toReadableString(group.creditRole))?.slice(0, MOST_NAMES) ?? [];
      group.visible = names.length > 0;
      group.setLaidOut(group.visible);
      group.data = names;
    }
  }
}

/** The people of one role, beside its name. */
class TitledCollection extends DataCollection {
  private readonly title = this.addChild(Texts.white(Texts.body(new Text())), { bold });

  constructor(readonly creditRole: CreditRole) {
    super();
    this.scroller.enabled = false;
    this.resizeY = true;
    this.layout = set(new WrapLayout(), { vertical: false, paddingLeft: TITLE_WIDTH, spacingX: 6 });
    this.factory = new ComponentFactory(LinkTextButton);
    this.factory.setDataHandler = (button, credit) =>
      this.showName(button as LinkTextButton, credit as TCredit);
  }

  protected override updateData(credits: readonly TCredit[]): void {
    const { creditRole, title } = this;
    title.value = creditRole === CreditRole.Actor ? "Cast" : pluralize(creditRole.name, credits.length);
    super.updateData(credits);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.width) this.childData = [...this.childData]; // the names have other room
  }

  private showName(button: LinkTextButton, credit: TCredit): void {
    const { name, character, role } = credit;
    const part = role === CreditRole.Actor && character ? ` (${character})` : "";
    button.widest = Math.max(0, this.width - TITLE_WIDTH);
    button.maxLines = 2;
    button.data = TAction.as(ItemAction.ShowCredit(credit));
    button.updateLabel(`${name}${part}${credit === this.childData.at(-1) ? "" : ","}`);
  }
}
