import { set } from "zcore/set";
import { VideoBase } from "zui/display/VideoBase";
import { VideoBufferState } from "zui/display/VideoBufferState";
import { Lib } from "zui/Lib";

/**
 * A video for tests, which plays as far as the test says. It loads as a page's video element does: the length comes
 * first, and nothing of the film has loaded by then.
 */
export class TestVideo extends VideoBase {
  /** Whether nothing of the film loads. */
  isSlow = false;

  protected startVideo(): void {
    set<TestVideo>(this, { bufferProgress: 0, bufferState: VideoBufferState.EMPTY });
    if (!this.isSlow) Lib.frameEntered.addOnce(this.loadLength);
  }
  protected seekVideo(time: number): void {
    this.currentTime = time;
  }
  protected playVideo(): void {}
  protected pauseVideo(): void {}
  protected stopVideo(): void {
    Lib.frameEntered.remove(this.loadLength);
    Lib.frameEntered.remove(this.loadFilm);
  }
  protected updateVolume(): void {}
  end(): void {
    this.playbackComplete();
  }

  private readonly loadLength = () => {
    set<TestVideo>(this, { duration: 1000, metadataLoaded: true });
    Lib.frameEntered.addOnce(this.loadFilm);
  };

  private readonly loadFilm = () => {
    set<TestVideo>(this, { bufferProgress: 1, bufferState: VideoBufferState.FULL });
  };
}
