import { HandsetPlayer } from "plugin/videoplayer/HandsetPlayer";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { PLAYBACK_OPTION, PLAYBACK_RESTRICTED } from "vantori/app/action/handler/VantoriActionHandler";
import { PlaybackSequence } from "vantori/playback/PlaybackSequence";
import { PreparingPlayback } from "vantori/playback/PreparingPlayback";
import { PlaybackOptionMediator } from "vantori/playback/view/PlaybackOptionMediator";
import { PlaybackOptionMobileView } from "vantori/playback/view/PlaybackOptionMobileView";
import { PlaybackRestrictedView } from "vantori/playback/view/PlaybackRestrictedView";
import { PlaybackOptionAlertView } from "vantori/view/alert/PlaybackOptionAlertView";
import { PlaybackRestrictedAlertView } from "vantori/view/alert/PlaybackRestrictedAlertView";
import { VantoriScreenType } from "vantori/view/screen/VantoriScreenType";
import { forBuild } from "ztask/target/Param";

/** From "Watch" to the player: screens on phones, alerts on tablets. */
export const playback: StoreRegistrations = {
  singletons: [HandsetPlayer, PlaybackSequence, PreparingPlayback],
  ...forBuild<StoreRegistrations>({
    phone: {
      screens: [
        [VantoriScreenType.PlaybackOptionPage, PlaybackOptionMobileView, false],
        [VantoriScreenType.PlaybackRestrictedPage, PlaybackRestrictedView, false],
      ],
      mediators: [[PlaybackOptionMobileView, PlaybackOptionMediator]],
    },
    tablet: {
      alerts: [
        [PLAYBACK_OPTION, PlaybackOptionAlertView],
        [PLAYBACK_RESTRICTED, PlaybackRestrictedAlertView],
      ],
      mediators: [[PlaybackOptionAlertView, PlaybackOptionMediator]],
    },
  }),
};
