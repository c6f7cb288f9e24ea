import { report } from "zcore/report";
import { Signal0 } from "zsignal/Signal";
import type { Slot } from "zsignal/Slot";
import type { SlotList } from "zsignal/SlotList";

/** A signal of the frame loop: a listener that throws is reported, and the others still run. */
export class FrameSignal extends Signal0 {
  override dispatch(): void {
    let list: SlotList<Slot<[]>> | null = this.slots;
    for (; list?.head; list = list.tail) {
      try {
        list.head.execute();
      } catch (error) {
        report(error);
      }
    }
  }
}
