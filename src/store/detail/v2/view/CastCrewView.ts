import { dp } from "app/style/Styles";
import { ItemAction } from "store/api/item/ItemAction";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { CreditRole, CreditRoles, type TCredit } from "store/api/item/TCredit";
import type { TItem } from "store/api/item/TItem";
import { TAction } from "store/api/TAction";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { ReflowContainer } from "store/detail/v2/view/ReflowContainer";
import { LinkTextButton } from "store/view/control/LinkTextButton";
import { setVisible } from "store/view/setVisible";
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

/** The cast and crew of an item. Each name leads to the person's page. */
export class CastCrewView extends ReflowContainer implements Hideable {
  /** How many people of each role are named; 0 for all. */
  maxCreditsPerGroup = MOST_NAMES;

  /** @param horizontal whether the names stand beside their role, or below it */
  constructor(private readonly horizontal = true) {
    super();
    const title = this.addChild(Texts.h3(new Text()), { value: "Cast & Crew", bold, heading: 2 });
    set(this.layout, { spacingY: horizontal ? 2 : dp(20) });
    title.whenChanged(["height"], () => (this.layout.paddingTop = title.height + dp(20)));
  }

  willDisplayForItem({ credits }: TItem): boolean {
    return credits?.some(({ role }) => ROLES.includes(role)) ?? false;
  }

  protected override updateData(item: TItem): void {
    const credits = ItemFormatter.formatCredits(item);
    const most = this.maxCreditsPerGroup || Infinity;
    const groups = ROLES.flatMap((role) => {
      const names = credits.get(CreditRoles.toReadableString(role));
      return names ? [names.slice(0, most)] : [];
    });
    while (this.numComponents < groups.length) this.addComponent(new TitledCollection(this.horizontal));
    for (const group of this.components as Iterable<TitledCollection>) {
      const names = groups[group.index] ?? [];
      setVisible(group, names.length > 0);
      group.data = names;
    }
  }
}

/** The people of one role, beside its name or below it. */
class TitledCollection extends DataCollection {
  private readonly title = this.addChild(Texts.white(Texts.body(new Text())), { bold });

  constructor(private readonly horizontal: boolean) {
    super();
    this.scroller.enabled = false;
    this.resizeY = true;
    if (horizontal)
      this.layout = set(new WrapLayout(), { vertical: false, paddingLeft: TITLE_WIDTH, spacingX: 6 });
    else this.layout.paddingTop = Math.round(this.title.size * 1.25);
    this.factory = new ComponentFactory(LinkTextButton);
    this.factory.setDataHandler = (button, credit) =>
      this.showName(button as LinkTextButton, credit as TCredit);
  }

  protected override updateData(credits: readonly TCredit[]): void {
    const [first] = credits;
    if (first)
      this.title.value =
        first.role === CreditRole.Actor ? "Cast" : pluralize(first.role.name, credits.length);
    super.updateData(credits);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.width) this.childData = [...this.childData]; // the names wrap to the new width
  }

  private showName(button: LinkTextButton, credit: TCredit): void {
    const { horizontal } = this;
    const { name, character, role } = credit;
    const part = role === CreditRole.Actor && character ? ` (${character})` : "";
    const room = this.width - (horizontal ? TITLE_WIDTH : 0);
    button.widest = room > 0 ? room : Infinity; // until the column knows its own width
    button.maxLines = 2;
    button.data = TAction.as(ItemAction.ShowCredit(credit));
    const goesOn = horizontal && credit !== this.childData.at(-1);
    button.updateLabel(`${name}${part}${goesOn ? "," : ""}`);
  }
}
