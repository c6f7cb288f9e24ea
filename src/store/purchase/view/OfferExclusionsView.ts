/*
 * Sums up an offer's terms in one line and keeps its limits and exclusions behind a button that
 * unfolds them. An update rewrites both texts and folds the details again; after that the button
 * alone shows or hides them. Heights pass upwards: the column follows its texts, and the view
 * follows the column.
 */
import { dp } from "app/style/Styles";
import { OfferRightsFormatter } from "store/api/item/offer/OfferRightsFormatter";
import type { TOffer } from "store/api/item/offer/TOffer";
import { ExpandButton } from "store/detail/overlay/common/ExpandButton";
import { Column } from "store/detail/v2/view/ColumnContainer";
import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import { Color } from "zui/display/Color";
import { escapeMarkup } from "zui/display/markup";
import { Text } from "zui/display/Text";

const INSET = dp(10);
const INK = 0x333333;

/** The terms of an offer, and on demand its restrictions. */
export class OfferExclusionsView extends DataComponent {
  declare data: TOffer | null;
  private readonly column = this.addChild(new Column(), { left: INSET, right: INSET, top: INSET });
  readonly summary = this.column.addChild(text(), { selectable: true });
  private readonly expandButton = this.column.addChild(new ExpandButton());
  private readonly restrictions = this.column.addChild(text(), { selectable: true });

  constructor() {
    super();
    const { column, expandButton, restrictions } = this;
    this.fill = new Color(0xe6e6e6);
    column.spacing = dp(8);
    // The column starts one inset from the top, and the second inset leaves the same space below
    // it.
    column.whenChanged(["height"], () => (this.height = column.height + 2 * INSET));
    expandButton.label.color = expandButton.icon.color = INK;
    expandButton.whenChanged(
      ["checked"],
      () => (restrictions.visible = expandButton.visible && expandButton.expanded),
    );
  }

  protected override updateData(offer: TOffer): void {
    const { summary, expandButton, restrictions } = this;
    const included = OfferRightsFormatter.getOfferInclusions(offer, { ownership: true, periods: true });
    const maximums = OfferRightsFormatter.getOfferInclusions(offer, { maximums: true });
    // The texts are shown as markup, so signs such as < in a provider's wording have to be
    // escaped.
    const exclusions = OfferRightsFormatter.getOfferExclusions(offer).map(escapeMarkup);
    summary.value = `${included.join(" <strong>|</strong> ")}.`;
    // A new offer starts folded, even if the user had unfolded the one before.
    expandButton.expanded = restrictions.visible = false;
    expandButton.moreLabel = exclusions.length > 0 ? "Restrictions Apply" : "More Details";
    // One maximum and no exclusion give a button that says "More Details"; with neither, there is
    // no button.
    expandButton.visible = maximums.length + exclusions.length > 0;
    // Two maximums and one exclusion give six lines: the two maximums, a blank, the heading, a
    // blank and the exclusion after a dash.
    restrictions.value = [
      ...maximums.map((line) => `${line}.`),
      ...(exclusions.length > 0 ? ["", "The content provider has the following exclusions:", ""] : []),
      ...exclusions.map((line) => `- ${line}`),
    ].join("\n");
  }
}

function text(): Text {
  return Texts.colored(Texts.multilined(Texts.small(new Text())), INK);
}
