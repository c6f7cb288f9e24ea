import { dp } from "app/style/Styles";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { TItem } from "store/api/item/TItem";
import { formatHeroMetadata, formatHeroTitle } from "store/page/entry/common/HeroViewItemFormatter";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { Color } from "zui/display/Color";
import { Display } from "zui/display/Display";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const GAP = dp(10);
const BADGE_COLOR = 0x002030;

interface Line {
  readonly style: (text: Text) => Text;
  /** The text's size on an upright screen, and on a turned one. */
  readonly sizes: readonly [portrait: number, landscape: number];
  /** The share of the hero's width that the line may take. */
  readonly share: number;
  readonly maxLines: number;
  readonly format: (item: TItem) => string;
}

const look = forBuild<{ left: number; badge: Line["sizes"]; titleGap: Line["sizes"]; lines: Line[] }>({
  phone: {
    left: dp(16),
    badge: [12, 12],
    titleGap: [10, 10],
    lines: [{ style: Texts.h2, sizes: [23, 23], share: 1, maxLines: 2, format: formatHeroTitle }],
  },
  tablet: {
    left: dp(36),
    badge: [14, 18],
    titleGap: [10, 16],
    lines: [
      { style: Texts.heading, sizes: [21, 28], share: 1 / 3, maxLines: 2, format: formatHeroTitle },
      {
        style: Texts.heading,
        sizes: [14, 18],
        share: 1 / 2,
        maxLines: 2,
        format: ({ tagline }) => tagline ?? "",
      },
      { style: Texts.content, sizes: [12, 15], share: 1 / 3, maxLines: 3, format: formatHeroMetadata },
    ],
  },
});

/** The lines of text on a hero's picture. Their bottom edge stays in place, and they grow upwards. */
export class HeroTexts extends Display {
  private readonly badge = this.addChild(new Rectangle(), { fill: new Color(0xffffff) });
  private readonly badgeText = this.badge.addChild(Texts.content(new Text()), {
    color: BADGE_COLOR,
    bold: true,
    centerX: 0.5,
    centerY: 0.5,
  });
  private readonly lines = look.lines.map(({ style }, i) =>
    this.addChild(Texts.white(style(new Text())), { bold: i < 2 }),
  );
  private titleGap = GAP;

  constructor() {
    super();
    this.left = look.left;
    this.setStyle("textShadow", "1px 1px 2px rgba(0,0,0,0.3)");
    this.badge.setStyle("textShadow", "none");
    for (const text of [this.badgeText, ...this.lines])
      text.whenChanged(["width", "height"], () => this.arrange());
  }

  /** Takes the sizes that suit a hero of this width. */
  fit(heroWidth: number, isPortrait: boolean): void {
    const pick = (sizes: Line["sizes"]) => dp(sizes[isPortrait ? 0 : 1]);
    this.width = heroWidth - 2 * look.left;
    this.titleGap = pick(look.titleGap);
    this.badgeText.size = pick(look.badge);
    this.badgeText.widest = this.width - this.badgeText.size;
    look.lines.forEach(({ sizes, share }, i) => {
      const text = this.lines[i]!;
      text.size = pick(sizes);
      Texts.multilined(text);
      text.width = Math.min(this.width, Math.trunc(heroWidth * share));
    });
  }

  show(item: TItem): void {
    const tag = ItemFormatter.formatTags(item).toUpperCase();
    this.badgeText.value = tag;
    this.badge.visible = tag !== "";
    look.lines.forEach(({ format, maxLines }, i) => {
      const text = this.lines[i]!;
      const value = format(item);
      text.truncate(value, maxLines);
      text.visible = value !== "";
    });
    this.arrange();
  }

  private arrange(): void {
    const { badge, badgeText } = this;
    set(badge, { width: badgeText.width + badgeText.size, height: badgeText.height + 2 });
    let bottom = badge.visible ? badge.height : 0;
    let y = bottom && bottom + this.titleGap;
    for (const text of this.lines) {
      if (!text.visible) continue;
      text.y = y;
      bottom = y + text.height;
      y = bottom + GAP - text.leading;
    }
    this.height = bottom;
  }
}
