import { row, tile } from "toolkit/arrange";
import { box, ink, line, paper, quiet, tint } from "toolkit/look";
import { PageButton } from "toolkit/PageButton";
import { Section } from "toolkit/Section";
import { labelled } from "toolkit/texts";
import { Icon as Glyph } from "store/style/Icon";
import { set } from "zcore/set";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Color } from "zui/display/Color";
import type { Display } from "zui/display/Display";
import { Icon } from "zui/display/Icon";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";
import type { Layout } from "zui/layout/Layout";

const banner = AssetDisplay.library.resolveURI("theme/homepage_banner.png");

export function pictures(): Section {
  return new Section("Pictures", "From the web, each in its box. One that doesn't come leaves no hole.", [
    row(
      20,
      framed("Fills its box", ScaleMode.FILL),
      framed("Fits into it", ScaleMode.FIT),
      framed("In its own size", ScaleMode.NONE),
      framed("Not there", ScaleMode.FIT, "missing.png"),
    ),
  ]);
}

function framed(name: string, scaleMode: ScaleMode, url = banner): Display {
  const frame = box(tint, { width: 146, height: 100, radius: 6, clip: true });
  const picture = frame.addChild(new Image(), { autoSize: false, all: 0, scaleMode, url });
  picture.failed.add(() => {
    frame.addChild(new Icon(Glyph.ICON_TYPE_MOVIE, 32, quiet), { centerX: 0.5, centerY: 0.5 });
  });
  return tile(frame.width, frame, name);
}

export function sprites(): Section {
  const spinners = [
    spinner("spinner.png", ink),
    spinner("spinner-black.png", ink),
    spinner("spinner-classic.png", ink),
    spinner("spinner-classic-black.png", tint),
  ];
  let paused = false;
  const pause = new PageButton("Pause", () => {
    paused = !paused;
    pause.words = paused ? "Go on" : "Pause";
    for (const { sprite } of spinners)
      if (paused) sprite.pauseAsset();
      else sprite.resumeAsset();
  });
  return new Section(
    "Sprites and icons",
    "Parts of the packaged sheets, still and moving, and the icon font.",
    [
      labelled("Still", stills()),
      labelled("Moving", row(12, ...spinners.map(({ frame }) => frame)), pause),
      labelled("Icons", glyphs()),
    ],
  );
}

function stills(): Display {
  const theme = ["h2-button-play", "h2-button-download-green", "bookmark-icon", "bookmark-icon-selected"];
  const common = ["devices-all", "cc-visa"];
  const made = row(
    16,
    ...theme.map((part) => new AssetDisplay("theme.png", part)),
    ...common.map((part) => new AssetDisplay("sprites.png", part)),
  );
  set(made.layout as Layout, { cellHeight: 60, cellAlignY: 0.5 });
  return made;
}

function spinner(uri: string, ground: number) {
  const frame = box(ground, { width: 68, height: 68, radius: 6 });
  const sprite = frame.addChild(new AssetDisplay(uri, "spin"), { centerX: 0.5, centerY: 0.5 });
  return { frame, sprite };
}

function glyphs(): Display {
  const { ICON_BLANK: _, ...shown } = Glyph;
  const cell = (glyph: string) => {
    const frame = box(paper, { width: 40, height: 40, stroke: new Color(line), strokeThickness: 1 });
    frame.addChild(new Icon(glyph, 20, ink), { centerX: 0.5, centerY: 0.5 });
    return frame;
  };
  return row(-1, ...Object.values(shown).map(cell));
}
