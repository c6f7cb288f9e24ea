import type { TTrackingEvent } from "vast/data/tracking";
import type { Display } from "zui/display/Display";
import type { Touch } from "zui/event/Touch";
import { MediaEventType } from "zui/player/media/MediaEvent";
import type { TMedia } from "zui/player/media/TMedia";
import type { TNonLinear } from "zui/player/media/TNonLinear";
import type { Player } from "zui/player/Player";
import { AdCalls, breakEvents, filmEvents, iconEvents } from "zui/player/plugin/vast/AdCalls";
import { Tracking } from "zui/player/tracking/Tracking";
import { VideoTracking } from "zui/player/tracking/VideoTracking";

/** Reports how far an ad's film is seen, and the clicks on it. */
export function trackFilm(media: TMedia, events: readonly TTrackingEvent[]): void {
  const calls = new AdCalls(events, filmEvents);
  const film = new VideoTracking(media, calls);
  const clicks = new ClickTracking(media, calls);
  const letGo = () => {
    film.letGo();
    clicks.follow(null);
  };
  media.started.add((player) => {
    if (player.video) film.follow(player.video, () => player.fail("An ad did not come in time"));
    clicks.follow(player);
  });
  media.completed.add(letGo);
  media.removed.add(letGo);
}

export function trackIcon(media: TNonLinear, events: readonly TTrackingEvent[]): void {
  new IconTracking(media, new AdCalls(events, iconEvents)).follow(media.rect!);
}

export function trackBreak(media: TMedia, events: readonly TTrackingEvent[]): void {
  new BreakTracking(media, new AdCalls(events, breakEvents, [Start, Stop, MediaEventType.Error])).follow();
}

const { Start, Stop } = MediaEventType;

class ClickTracking extends Tracking {
  private player: Player | null = null;

  follow(player: Player | null): void {
    this.player?.nonLinearDisplay.touchEnded.remove(this.onTouch);
    this.player = player;
    player?.nonLinearDisplay.touchEnded.add(this.onTouch);
  }

  private readonly onTouch = () => {
    // An ad that was skipped or stopped doesn't tell that it has gone, so the player is asked.
    if (this.player?.video && this.player.media === this.media) this.click();
    else this.follow(null);
  };
}

class IconTracking extends Tracking {
  /** The events still to report: the icon appears, and it goes. */
  private readonly left = [Start, Stop];

  follow(rect: Display): void {
    rect.touchEnded.add((touch: Touch) => {
      touch.capture(); // else the touch would count as a click on the film, too
      this.click();
    });
    rect.whenChanged(["visible"], () => {
      const [next] = this.left;
      if (!next || rect.visible !== (next === Start)) return;
      this.left.shift();
      this.send(next);
    });
  }
}

class BreakTracking extends Tracking {
  private isUnderWay = false;

  follow(): void {
    const { media } = this;
    const end = () => {
      if (this.isUnderWay) this.send(Stop);
      this.isUnderWay = false;
    };
    media.started.add(() => {
      this.isUnderWay = true;
      this.send(Start);
    });
    media.completed.add(end);
    media.removed.add(end);
    media.errored.add(() => this.send(MediaEventType.Error));
  }
}
