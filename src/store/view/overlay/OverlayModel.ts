import { StackModel } from "app/model/StackModel";
import type { Overlay } from "store/view/overlay/Overlay";

export class OverlayModel extends StackModel<Overlay> {}
