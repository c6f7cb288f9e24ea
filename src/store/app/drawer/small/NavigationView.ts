import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { TLink } from "store/api/item/TLink";
import { Icon } from "store/style/Icon";
import { NativeWebScrollCollection } from "store/view/layout/NativeWebScrollCollection";
import { setVisible } from "store/view/setVisible";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import type { SelectableList } from "zdata/SelectableList";
import { ListKeysBehavior } from "zui/behavior/ListKeysBehavior";
import { ListCollection } from "zui/container/ListCollection";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataContainer } from "zui/core/DataContainer";
import { Lib } from "zui/Lib";

const ROW_HEIGHT = dp(45);
const WHITE = 0xffffff;
const GREY = 0x9f9f9f;

/** The menu. A link with others below it opens them in place, one group at a time; any other leads to its page. */
export class NavigationView extends NativeWebScrollCollection {
  declare data: SelectableList<TLink> | null;

  constructor() {
    super();
    this.factory = new ComponentFactory(LinkGroupView);
    this.dispatcher.add((_event, origin) => {
      const group = this.groups.find(({ title, hasItems }) => hasItems && title === origin);
      if (!group) return false;
      const { expanded } = group;
      for (const each of this.groups) each.expanded = each === group && !expanded;
      this.root?.displaced(this); // the rows below move
      if (!expanded) Lib.frameRendered.addOnce(() => group.scrollIntoView());
      return true;
    }, ButtonEvent.BUTTON_ACTIONED);
  }

  /** The link to the page that the user is on. */
  set selectedLink(link: TLink | null) {
    for (const group of this.groups) group.selectedLink = link;
  }

  collapseAll(): void {
    for (const group of this.groups) group.expanded = false;
  }

  private get groups(): LinkGroupView[] {
    return [...this.components] as LinkGroupView[];
  }
}

class LinkItemView extends TouchDataButton {
  declare data: TLink | null;

  constructor() {
    super();
    set<LinkItemView>(this, { left: 0, right: 0, height: ROW_HEIGHT });
    set(Texts.h3(this.label), { left: dp(16), right: dp(16), centerY: 0.5, color: GREY });
  }

  set current(current: boolean) {
    this.setAttribute("aria-current", current ? "page" : null);
  }

  protected override updateData(link: TLink): void {
    this.label.truncate(link.title);
  }
}

class LinkGroupView extends DataContainer {
  declare data: TLink | null;
  readonly title = this.addComponent(new LinkItemView());
  private readonly items = new ListCollection();
  /** The links that open below this one. */
  private links: SelectableList<TLink> | null = null;
  private open = false;

  constructor() {
    super();
    set<LinkGroupView>(this, { left: 0, right: 0, height: ROW_HEIGHT });
    const { title, items } = this;
    set(title.label, { color: WHITE, right: dp(16 + 24 + 8) });
    set(title.icon, { size: dp(24), right: dp(17), centerY: 0.5 });
    items.factory = new ComponentFactory(LinkItemView);
    items.scroller.enabled = false;
    this.addComponent(items, { left: dp(16), right: 0, top: ROW_HEIGHT, resizeY: true });
    new ListKeysBehavior(items.components);
  }

  get hasItems(): boolean {
    return this.links !== null;
  }

  get expanded(): boolean {
    return this.open;
  }

  set expanded(expanded: boolean) {
    const { items, links, title } = this;
    this.open = expanded && links !== null;
    if (this.open) items.data = links; // its rows are made once they are asked for
    setVisible(items, this.open);
    this.height = ROW_HEIGHT * (1 + (this.open ? links!.length : 0));
    title.icon.visible = links !== null;
    title.icon.type = this.open ? Icon.ICON_ANGLE_UP : Icon.ICON_ANGLE_DOWN;
    title.setAttribute("aria-expanded", links && String(this.open));
  }

  /** Marks the link, and opens the group if the link is in it. */
  set selectedLink(link: TLink | null) {
    const { links, title, items } = this;
    this.expanded = link !== null && links !== null && links.contains(link);
    title.current = link !== null && link === this.data;
    for (const item of items.components as Iterable<unknown> as Iterable<LinkItemView>) {
      item.current = item.data === link;
      item.label.color = item.data === link ? WHITE : GREY;
    }
  }

  scrollIntoView(): void {
    this.element.scrollIntoView({ block: "nearest", behavior: "smooth" });
  }

  protected override updateData(link: TLink): void {
    const { childItems } = link;
    this.title.data = link;
    this.links = childItems?.isEmpty() ? null : childItems;
    this.expanded = false;
  }
}
