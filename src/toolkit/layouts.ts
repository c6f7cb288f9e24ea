import { column, row } from "toolkit/arrange";
import { box, looks, paper, text, tint } from "toolkit/look";
import { PageButton } from "toolkit/PageButton";
import { Section } from "toolkit/Section";
import { BRAND } from "store/style/Colors";
import { set } from "zcore/set";
import { ScrollBehavior } from "zui/behavior/ScrollBehavior";
import { Display } from "zui/display/Display";
import { Layout } from "zui/layout/Layout";
import { WrapLayout } from "zui/layout/WrapLayout";

const widths = [72, 104, 56, 88, 120, 64, 96, 80, 112];

export function layouts(): Section {
  const sheet = box(tint, { left: 0, right: 0, height: 184, radius: 6 });
  const field = sheet.addChild(new Display(), { all: 0, clip: true });
  widths.forEach((width, i) => {
    const tile = box(BRAND, { width, height: 44, radius: 4 });
    tile.addChild(text(String(i + 1), looks.label, { color: paper, centerX: 0.5, centerY: 0.5 }));
    field.addChild(tile);
  });
  const scroller = new ScrollBehavior(field);
  const choice = (name: string, make: () => Layout) =>
    new PageButton(name, () => {
      field.layout = set(make(), { padding: 12, spacing: 8 });
      scroller.scrollTo(0, 0, false);
    });
  const wrapped = choice("Wrapped", () => set(new WrapLayout(), { vertical: false }));
  wrapped.action();
  return new Section("Layouts", "The same boxes, placed three ways. What is too long can be scrolled.", [
    column(
      12,
      row(
        8,
        wrapped,
        choice("Side by side", () => set(new Layout(), { vertical: false })),
        choice("Stacked", () => new Layout()),
      ),
      sheet,
    ),
  ]);
}
