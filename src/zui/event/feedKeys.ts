import { Key } from "zui/event/Key";

const codes: Partial<Record<string, number>> = {
  Backspace: 8,
  Enter: 13,
  ArrowLeft: 37,
  ArrowUp: 38,
  ArrowRight: 39,
  ArrowDown: 40,
  ".": 190,
};

/** Has the key manager follow a keyboard. The app doesn't: on a phone keys are for the native inputs alone. */
export function feedKeys(
  keyboard: Pick<Window, "addEventListener"> = window,
  options: AddEventListenerOptions = {},
): void {
  keyboard.addEventListener("keydown", (event) => Key.press(toKey(event)), options);
  keyboard.addEventListener("keyup", (event) => Key.release(toKey(event)), options);
}

/** Letters, digits and the blank have their own code. */
function toKey({ key }: KeyboardEvent): Key {
  return new Key(codes[key] ?? (key.length === 1 ? key.toUpperCase().charCodeAt(0) : 0));
}
