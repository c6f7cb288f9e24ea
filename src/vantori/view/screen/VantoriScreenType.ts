import { enumeration, type EnumOf } from "zcore/Enum";

/** The product's own kinds of screen. */
export const VantoriScreenType = enumeration({
  TitledPage: null,
  HelpPage: null,
  WelcomePage: null,
  PlaybackOptionPage: null,
  PlaybackRestrictedPage: null,
});
export type VantoriScreenType = EnumOf<typeof VantoriScreenType>;
