import { column } from "toolkit/arrange";
import { looks, text, tint, box } from "toolkit/look";
import { Section } from "toolkit/Section";
import { theme } from "toolkit/theme";
import { Display } from "zui/display/Display";
import { TextTransform } from "zui/display/TextTransform";
import { TextInput } from "zui/input/TextInput";
import { TextInputSkin } from "zui/input/TextInputSkin";

const story =
  "A lighthouse keeper finds a letter that was never sent, and rows out to the one address on it. " +
  "What she learns there turns a quiet winter into the longest journey of her life, along a coast where " +
  "nobody has used their own name for years.";

export function texts(): Section {
  return new Section(
    "Text",
    "Texts wrap, end in an ellipsis, and know a little markup. Type some yourself.",
    [
      column(
        6,
        text("The Longest Winter", { ...looks.title, size: 32 }),
        text("New this week", looks.label, {
          transform: TextTransform.Uppercase,
          letterSpacing: 2,
          size: 13,
        }),
      ),
      labelled("As long as it is", text(story, looks.paragraph)),
      labelled("Cut after two lines", cut(2)),
      labelled("Cut after one", cut(1)),
      markup(),
    ],
  );
}

/** Displays with their name above them. */
export function labelled(name: string, ...things: readonly Display[]): Display {
  return column(8, text(name, looks.caption), ...things);
}

function cut(lines: number) {
  const shown = text("", looks.paragraph);
  shown.truncate(story, lines);
  return shown;
}

/** An input for markup, with the text that it makes below. */
function markup(): Display {
  const typed = new TextInput(new TextInputSkin(theme));
  typed.left = typed.right = 0;
  typed.validationLabel = "Text with markup";
  typed.data = "Some words are <b>bold</b>, some <i>lean</i>, some are <font color='#1174bb'>blue</font>.";
  const shown = text("", looks.paragraph, { left: 16, right: 16, y: 14 });
  const sheet = box(tint, { left: 0, right: 0, radius: 6 });
  sheet.addChild(shown);
  shown.changed.add(() => (sheet.height = shown.height + 28));
  typed.bindValue("data", shown, "value");
  return labelled("Write, and see", typed, sheet);
}
