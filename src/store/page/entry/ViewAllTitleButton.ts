import { TouchDataButton } from "app/view/common/TouchDataButton";
import { TCategory } from "store/api/category/TCategory";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";

const MANY = 1000;

/** The link slants where the title before it does. */
const style = forBuild({ phone: Texts.h4, tablet: Texts.link1 });

/** Leads to the whole list of a page's entry, and says how long that is. */
export class ViewAllTitleButton extends TouchDataButton {
  declare data: TPageEntry | null;

  constructor(private readonly title: string) {
    super();
    style(Texts.color1(this.label)).centerY = 0.5;
    this.label.bindValue("width", this, "width");
    this.label.bindValue("height", this, "height");
  }

  /** Shows the length of the list, and tells screen readers its name. */
  update(name: string): void {
    const { data, label, title } = this;
    this.enabled = !!data?.moreAction;
    label.value = this.enabled ? title + lengthOf(data!.data) : "";
    this.ariaLabel = `${label.value} ${name}`;
  }
}

function lengthOf(list: unknown): string {
  const count = list instanceof TCategory ? (list.reportedNumItems ?? 0) : 0;
  if (count < 1) return "";
  return count < MANY ? ` (${count})` : " (999+)";
}
