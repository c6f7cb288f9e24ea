import { alerts } from "toolkit/alerts";
import { column, row } from "toolkit/arrange";
import { buttons } from "toolkit/buttons";
import { colors } from "toolkit/colors";
import { entries } from "toolkit/entries";
import { inputs, storeForm, wholeForm } from "toolkit/forms";
import { layouts } from "toolkit/layouts";
import { lists } from "toolkit/lists";
import { looks, paper, text } from "toolkit/look";
import { PageButton } from "toolkit/PageButton";
import { pictures, sprites } from "toolkit/pictures";
import { texts } from "toolkit/texts";
import { tiles } from "toolkit/tiles";
import { transitions } from "toolkit/transitions";
import type { AlertModel } from "app/alert/AlertModel";
import { NativeWebScrollBehavior } from "store/view/behavior/NativeWebScrollBehavior";
import { set } from "zcore/set";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";
import type { Display } from "zui/display/Display";
import type { Layout } from "zui/layout/Layout";

const WIDEST = 928;

/** Everything that the toolkit has, to be tried with a finger. */
export class Page extends DataComponent {
  private readonly content: Display;

  constructor(model: AlertModel) {
    super();
    this.all = 0;
    this.fill = new Color(paper);
    const sections = [
      texts(),
      pictures(),
      sprites(),
      colors(),
      layouts(),
      lists(),
      transitions(),
      tiles(),
      entries(),
      buttons(),
      inputs(),
      wholeForm(),
      storeForm(),
      alerts(model),
    ];
    const contents = sections.map((section) => new PageButton(section.title, () => section.open()));
    const head = column(
      16,
      text("Toolkit", looks.title, { heading: 1 }),
      text("Everything the app is built from. It is live: tap, drag, type.", looks.note),
      row(8, ...contents),
    );
    set(head.layout as Layout, { paddingBottom: 40 });
    this.content = this.addChild(column(0, head, ...sections), { left: null, right: null, y: 40 });
    const scroll = new NativeWebScrollBehavior();
    scroll.scrollX = false;
    scroll.target = this;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.width) return;
    const { content, width } = this;
    content.width = Math.min(WIDEST, width - (width < 600 ? 40 : 96));
    content.x = Math.round((width - content.width) / 2);
  }
}
