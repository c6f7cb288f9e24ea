import type { TMediaItem } from "store/api/playback/TMediaItem";
import type { TItem } from "store/api/item/TItem";
import { enumeration, type EnumOf } from "zcore/Enum";

/** What the product can do beyond the store. */
export const VantoriAction = enumeration({
  SetWallpaper: (detail: unknown) => ({ detail }),
  ShowBackground: (detail: unknown) => ({ detail }),
  ShowManageProfile: null,
  ShowRemindPin: null,
  ShowPlayer: (item: TItem) => ({ item }),
  ShowParentalControls: null,
  AnonymousConfirmPin: (detail: unknown) => ({ detail }),
  ShowResetPinForm: (detail: unknown) => ({ detail }),
  ShowWelcomeScreen: null,
  ShowProfileAuthentication: (detail: unknown) => ({ detail }),
  /** Lets the user choose between language versions. */
  ShowPlaybackOption: (item: TItem, mediaItems: readonly TMediaItem[]) => ({ item, mediaItems }),
  ShowPlaybackRestricted: null,
});
export type VantoriAction = EnumOf<typeof VantoriAction>;
