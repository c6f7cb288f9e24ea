import { dp } from "app/style/Styles";
import { TItem } from "store/api/item/TItem";
import { isTurnedPhone } from "store/detail/v2/view/isTurnedPhone";
import { ItemImageView } from "store/detail/v2/view/ItemImageView";
import { ReflowContainer } from "store/detail/v2/view/ReflowContainer";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";

const GAP = dp(20);
const hasPicture: () => boolean = forBuild({ phone: isTurnedPhone, tablet: () => true });
/** The small picture plays the item on phones, where it shows only if there is no large one. */
const plays = forBuild({ phone: true, tablet: false });

/** The head of an item's page: what it is called, and at the right its small picture where there is room for that. */
export class PrimaryItemDetailsView extends DataContainer {
  declare data: TItem | null;
  readonly leftColumn = this.addComponent(new ReflowContainer(), { left: 0, right: 0 });
  readonly rightColumn = this.addComponent(new ReflowContainer(), { right: 0 });
  readonly image = this.rightColumn.addComponent(new ItemImageView(plays));

  constructor() {
    super();
    set(this.rightColumn.layout, { spacingY: dp(10) });
    for (const column of [this.leftColumn, this.rightColumn])
      column.whenChanged(["height"], () => this.fitHeight());
  }

  protected override updateData(item: TItem): void {
    const { leftColumn, rightColumn, image } = this;
    rightColumn.data = hasPicture() ? item : TItem.NULL;
    const shown = [...rightColumn.components].some(({ visible }) => visible);
    rightColumn.visible = shown;
    rightColumn.width = image.width;
    leftColumn.right = shown ? image.width + GAP : 0;
    leftColumn.data = item;
    this.fitHeight();
  }

  private fitHeight(): void {
    const { leftColumn, rightColumn } = this;
    this.height = Math.max(leftColumn.height, rightColumn.visible ? rightColumn.height : 0);
  }
}
