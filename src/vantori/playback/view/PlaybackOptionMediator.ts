import { ScreenModel } from "app/screen/ScreenModel";
import { VantoriAction } from "keltra/app/action/VantoriAction";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import type { TMediaItem } from "store/api/playback/TMediaItem";
import type { PlaybackOptionMobileView } from "vantori/playback/view/PlaybackOptionMobileView";
import type { PlaybackOptionAlertView } from "vantori/view/alert/PlaybackOptionAlertView";
import { VantoriScreenType } from "vantori/view/screen/VantoriScreenType";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

/** Plays the version that the user chooses. */
export class PlaybackOptionMediator extends Mediator<PlaybackOptionMobileView | PlaybackOptionAlertView> {
  private readonly playbackModel = need(PlaybackModel);
  private readonly screenModel = need(ScreenModel);
  private readonly triggerAction = need(TriggerAction);

  override onRegister(): void {
    this.wire(this.view, { selectPlaybackOption: (media) => this.play(media) });
  }

  /** Plays the version. Only the screen is closed here, since the alert closes by itself. */
  private play(media: TMediaItem): void {
    const { playbackModel, screenModel } = this;
    const { item } = playbackModel;
    playbackModel.activeMedia = media;
    if (screenModel.active?.type === VantoriScreenType.PlaybackOptionPage) screenModel.pop();
    if (item) this.triggerAction.dispatch(VantoriAction.ShowPlayer(item));
  }
}
