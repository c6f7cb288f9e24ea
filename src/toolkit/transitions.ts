import { titleOf } from "toolkit/films";
import { column, row } from "toolkit/arrange";
import { looks, paper, text } from "toolkit/look";
import { PageButton } from "toolkit/PageButton";
import { Section } from "toolkit/Section";
import { BRAND } from "store/style/Colors";
import { set } from "zcore/set";
import { Stack } from "zdata/Stack";
import { DataViewTransitioner } from "zui/container/DataViewTransitioner";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";
import { Direction } from "zui/layout/Direction";
import { Ease } from "zui/transition/Ease";
import { ViewTransition } from "zui/transition/ViewTransition";

const grounds = [0x002030, BRAND, 0x4d4d4d, 0xc0143d].map((color) => new Color(color));

/** One of the views that take each other's place. */
class Card extends DataContainer {
  private readonly title = text("", looks.heading, { color: paper, left: 24, right: 24, centerY: 0.5 });

  constructor() {
    super();
    this.all = 0;
    this.addChild(this.title);
  }

  protected override updateData(card: number): void {
    this.fill = grounds[card % grounds.length]!;
    this.title.truncate(titleOf(card));
  }
}

const settings = { duration: 350, ease: Ease.outCubic };

export function transitions(): Section {
  const stack = new Stack([1]);
  const stage = set(new DataViewTransitioner(), {
    left: 0,
    right: 0,
    height: 160,
    radius: 6,
    clip: true,
  });
  stage.factory = new ComponentFactory(Card);
  stage.data = stack;

  const go = (name: string, forward: ViewTransition, backward = forward) =>
    new PageButton(name, () => {
      stage.forwardTransition = forward;
      stage.backwardTransition = backward;
      stack.push(stack.size + 1);
      back.enabled = true;
    });
  const back = new PageButton("Back", () => {
    stack.pop();
    back.enabled = stack.size > 1;
  });
  back.enabled = false;
  return new Section("Transitions", "One view at a time, on a stack. Back goes the way it came.", [
    column(
      12,
      stage,
      row(
        8,
        go(
          "Slide",
          ViewTransition.slide(Direction.left, settings),
          ViewTransition.slide(Direction.right, settings),
        ),
        go("Fade", ViewTransition.fade(settings)),
        go("At once", ViewTransition.visibility()),
        back,
      ),
    ),
  ]);
}
