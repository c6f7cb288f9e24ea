import { Alert } from "app/alert/Alert";
import { ScreenModel } from "app/screen/ScreenModel";
import { VantoriAction } from "keltra/app/action/VantoriAction";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import { PlaybackSequence } from "vantori/playback/PlaybackSequence";
import { VantoriScreenType } from "vantori/view/screen/VantoriScreenType";
import { need } from "zinject/need";

/** The alerts of tablets, in place of screens. */
export const PLAYBACK_OPTION = 8000;
export const PLAYBACK_RESTRICTED = 8001;

/** Starts the player, or asks for a language version, or says that only subscribers may watch. */
export class VantoriActionHandler extends ActionHandlerBase<typeof VantoriAction> {
  private readonly screenModel = need(ScreenModel);
  private readonly playbackModel = need(PlaybackModel);
  private readonly playbackSequence = need(PlaybackSequence);

  constructor() {
    super(VantoriAction);
  }

  protected process(action: VantoriAction): boolean | void {
    switch (action.name) {
      case "ShowPlayer":
        this.playbackSequence.start(action.item, this.playbackModel.activeMedia);
        break;
      case "ShowPlaybackOption":
        this.showPlaybackOption({ item: action.item, mediaItems: action.mediaItems });
        break;
      case "ShowPlaybackRestricted": // on phones the interceptor leads to a page for it
        this.raise(new Alert(PLAYBACK_RESTRICTED));
        break;
      default:
        return false;
    }
  }

  private showPlaybackOption(data: object): void {
    const screen = this.screenModel.get(VantoriScreenType.PlaybackOptionPage);
    if (screen) {
      screen.data = data;
      this.screenModel.moveTo(screen);
    } else this.raise(new Alert(PLAYBACK_OPTION, { raw: data }));
  }
}
