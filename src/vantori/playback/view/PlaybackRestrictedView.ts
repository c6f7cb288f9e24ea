import { LocaleStrings } from "store/api/util/LocaleStrings";
import { MessageScreenView } from "vantori/playback/view/MessageScreenView";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";

/** Says that only subscribers may watch. */
export class PlaybackRestrictedView extends MessageScreenView {
  constructor() {
    super(LocaleStrings.get("playback-restricted"), 0.3);
    const data = LocaleStrings.get("playback-restricted-ok");
    const button = this.buttons.addComponent(new VantoriActionButton(), { left: 0, right: 0, data });
    button.actioned.add(() => this.back());
  }
}
