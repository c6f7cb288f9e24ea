import { enumeration, type EnumOf } from "zcore/Enum";

/** The phases of a switch between views. */
export const TransitionEventType = enumeration({
  InStarted: null,
  InCompleted: null,
  OutStarted: null,
  OutCompleted: null,
  /** Nothing moves, and nothing is waiting to. */
  Idle: null,
});
export type TransitionEventType = EnumOf<typeof TransitionEventType>;
