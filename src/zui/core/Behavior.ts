import { Node, type Changed } from "zui/core/Node";
import type { Display } from "zui/display/Display";

/**
 * An object attached to one display, its target, whose changes it follows. It runs while it has a target
 * and is both enabled and running.
 *
 * Attaching calls steps that subclasses override, so a constructor that takes a target attaches it last.
 */
export class Behavior<T extends Display = Display> extends Node {
  isRunning = false;
  private attached: T | null = null;
  private isEnabled = true;
  private mayRun = true;

  get target(): T | null {
    return this.attached;
  }

  set target(target: T | null) {
    const old = this.attached;
    if (old) {
      if (this.isRunning) this.stopRunning();
      this.isRunning = false;
      this.remove();
      old.changed.remove(this.onTargetChange);
    }
    this.attached = target;
    if (!target) return;
    target.changed.add(this.onTargetChange);
    this.add();
    this.updateRunningState();
  }

  get enabled(): boolean {
    return this.isEnabled;
  }

  set enabled(enabled: boolean) {
    this.isEnabled = enabled;
    this.updateRunningState();
  }

  /** The owner's switch: a container's scroller runs while the container is on the stage. */
  get running(): boolean {
    return this.mayRun;
  }

  set running(running: boolean) {
    this.mayRun = running;
    this.updateRunningState();
  }

  /** Called right after a target was attached. */
  protected add(): void {}

  /** Called right before the target is let go. */
  protected remove(): void {}

  /** Receives the target's changes while the behaviour is enabled. */
  protected update(_changed: Changed<T>): void {}

  protected startRunning(): void {}

  protected stopRunning(): void {}

  protected targetChange(changed: Changed<T>): void {
    if (this.enabled) this.update(changed);
  }

  protected updateRunningState(): void {
    const runs = this.attached !== null && this.isEnabled && this.mayRun;
    if (runs === this.isRunning) return;
    if (runs) this.startRunning();
    else this.stopRunning();
    this.isRunning = runs;
  }

  private readonly onTargetChange = (changed: Changed) => {
    this.targetChange(changed);
  };
}
