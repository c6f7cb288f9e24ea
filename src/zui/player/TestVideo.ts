import { set } from "zcore/set";
import { VideoBase } from "zui/display/VideoBase";
import { VideoBufferState } from "zui/display/VideoBufferState";

/** A video for tests: every film has loaded at once, and plays as far as the test says. */
export class TestVideo extends VideoBase {
  /** Whether nothing of the film loads. */
  isSlow = false;

  protected startVideo(): void {
    this.bufferProgress = this.isSlow ? 0 : 1;
    this.bufferState = this.isSlow ? VideoBufferState.EMPTY : VideoBufferState.FULL;
    this.invalidateProperty("bufferState");
    if (!this.isSlow) set<TestVideo>(this, { duration: 1000, metadataLoaded: true });
  }
  protected seekVideo(time: number): void {
    this.currentTime = time;
  }
  protected playVideo(): void {}
  protected pauseVideo(): void {}
  protected stopVideo(): void {}
  protected updateVolume(): void {}
  end(): void {
    this.playbackComplete();
  }
}
