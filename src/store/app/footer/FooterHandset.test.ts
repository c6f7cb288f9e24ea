import { TLink } from "store/api/item/TLink";
import { FooterHandset } from "store/app/footer/FooterHandset";
import { Icon } from "store/style/Icon";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { ArrayList } from "zdata/ArrayList";
import { SelectableList } from "zdata/SelectableList";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

const listOf = (links: TLink[]) => new SelectableList(new ArrayList(links));
const link = (id: string) => new TLink(null, id, id, null, `https://${id}.example`);

test("the footer's icons lead to the links of the menu's first group, clear of the text", () => {
  const footer = Lib.display.addChild(new FooterHandset());
  footer.title.value = "version 2.3.1";
  const links = ["Twitter", "facebook", "elsewhere"].map(link);
  footer.data = listOf([set(link("social"), { childItems: listOf(links) }), link("legal")]);
  Node.validator.validate();

  const buttons = [...footer.element.querySelectorAll<HTMLElement>("[role=button]")];
  expect(buttons.map((button) => button.textContent)).toEqual([
    Icon.ICON_TWITTER,
    Icon.ICON_FACEBOOK,
    Icon.ICON_SHARE,
  ]);
  const text = footer.title.element.getBoundingClientRect();
  expect(buttons[0]!.getBoundingClientRect().left).toBeGreaterThan(text.right);

  const tapped: unknown[] = [];
  footer.dispatcher.add((_event, { data }) => void tapped.push(data), ButtonEvent.BUTTON_ACTIONED);
  buttons[1]!.click();
  expect(tapped).toEqual([links[1]]);
  Lib.display.removeChild(footer);
});
